/*
 * Edits the ice breakers and the menu of a channel, and on Facebook also the Get Started switch
 * and the greeting, as one form with one save. The form values come from the stored settings and
 * the live profile; each list reports its whole new array, which is merged into the form by field
 * name. Submitting converts the form for the platform, sends it, and then shows the saved badge.
 * While the form is locked, neither the fields nor the save button can be used.
 */
import { CHAT_MENU_LENGTHS } from '../../../../shared/channels/messengerProfile.ts'
import { setMessengerProfile } from '../../data/channels/messengerProfile.ts'
import { useT } from '../../i18n/useT.ts'
import { Field } from '../forms/Field.tsx'
import { SavedBadge } from '../forms/SavedBadge.tsx'
import { SwitchToggle } from '../forms/SwitchToggle.tsx'
import { UnsavedHint } from '../forms/UnsavedHint.tsx'
import { useForm } from '../forms/useForm.ts'
import { useSubmit } from '../forms/useSubmit.ts'
import { useTemporaryFlag } from '../hooks/useTemporaryFlag.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { Message } from '../ui/Message.tsx'
import type { ChannelPanelProps } from './channelPanelProps.ts'
import { hasSavedSettings, toChatMenuForm, toMessengerProfileInput } from './chatMenuForm.ts'
import { IceBreakerList } from './IceBreakerList.tsx'
import { MenuList } from './MenuList.tsx'
import type { LiveProfileState } from './useMessengerProfile.ts'

interface ChatMenuEditorProps extends ChannelPanelProps {
  live: LiveProfileState
}

export function ChatMenuEditor({ wsId, channel, flows, canEdit, live }: ChatMenuEditorProps) {
  const { t } = useT()
  const { id, platform, messengerProfile: stored } = channel
  // Both sources go in on every render, because the live profile arrives later than the first one.
  // The form helper is what combines them with edits.
  const edit = useForm(toChatMenuForm(stored, live.profile))
  const { fields: form, change, hasChanges } = edit
  // Until settings have been saved here, the form shows Meta's. A save before they are loaded would overwrite them
  // unseen.
  const isLocked = !hasSavedSettings(stored) && (live.loading || live.error === 'failed')
  const [isSaved, showSaved] = useTemporaryFlag(2000)
  // A rejected save leaves the callback before the badge is shown, and its error appears under the
  // form.
  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    // The request runs inside the form's own save, so that the form can follow the outcome. The
    // platform is passed along because the two platforms do not offer the same fields.
    await edit.save(() =>
      setMessengerProfile({ wsId, channelId: id, ...toMessengerProfileInput(form, platform) }),
    )
    showSaved()
  })

  // Both lists take the same channel props; only their entries and change handlers differ.
  const listProps = { wsId, channel, flows, canEdit }
  // The fieldset disables every control inside it at once. The save button sits outside it and so
  // needs the lock again. With nothing saved here, a live error of 'failed' locks the form, but
  // 'no_permission' does not. Undo runs through the same attempt function as submitting, and is
  // hidden while a save is busy.
  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <fieldset className="bm-group" disabled={!canEdit || isLocked}>
        <IceBreakerList
          {...listProps}
          iceBreakers={form.iceBreakers}
          onChange={(iceBreakers) => change({ iceBreakers })}
        />
        <MenuList {...listProps} menu={form.menu} onChange={(menu) => change({ menu })} />
        {platform === 'facebook' && (
          <>
            <SwitchToggle
              label={t('channels.profile.getStarted')}
              hint={t('channels.profile.getStartedHint')}
              checked={form.getStarted}
              onChange={(getStarted) => change({ getStarted })}
            />
            <Field label={t('channels.profile.greeting')} hint={t('channels.profile.greetingHint')}>
              <textarea
                id={`greeting-${id}`}
                rows={2}
                maxLength={CHAT_MENU_LENGTHS.greeting}
                value={form.greeting}
                onChange={({ target }) => change({ greeting: target.value })}
              />
            </Field>
          </>
        )}
      </fieldset>
      {canEdit && (
        <div className="bm-row">
          <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={isLocked}>
            {t('channels.profile.save')}
          </BusyButton>
          <SavedBadge isShown={isSaved} text={t('channels.profile.saved')} />
          {hasChanges && !busy && <UnsavedHint onUndo={() => attempt(edit.undo)} />}
        </div>
      )}
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
    </form>
  )
}
