import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { CHAT_MENU_LENGTHS, type MessengerProfile } from '../../../../shared/channels/messengerProfile.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { setMessengerProfile } from '../../data/channels/chatMenu.ts'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { Field } from '../forms/Field.tsx'
import { SavedNote } from '../forms/SavedNote.tsx'
import { SwitchToggle } from '../forms/SwitchToggle.tsx'
import { useKeptFields } from '../forms/useKeptFields.ts'
import { useSubmit } from '../forms/useSubmit.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { Message } from '../ui/Message.tsx'
import {
  type ChatMenuEdit,
  type ChatMenuForm,
  changedChatMenu,
  chatMenuFromProfile,
  chatMenuState,
  savedChatMenu,
  undoneBy,
} from './chatMenuForm.ts'
import { MenuList } from './MenuList.tsx'
import type { ChannelPanelProps } from './panelProps.ts'
import { StarterList } from './StarterList.tsx'
import type { LiveView } from './useLiveProfile.ts'

interface ChatMenuEditorProps extends ChannelPanelProps {
  live: LiveView
}

/** The questions and choices that people can tap in a chat. */
export function ChatMenuEditor({ wsId, channel, flows, canEdit, live }: ChatMenuEditorProps) {
  const { t } = useT()
  const { id, platform } = channel

  const kept = useKeptFields<ChatMenuEdit>(`chatMenu.${wsId}.${id}`, {})
  const [answered, setAnswered] = useState<MessengerProfile>()
  const stored = newest(channel.messengerProfile, answered)
  const base = !isSettled(stored) && live.profile ? chatMenuFromProfile(live.profile) : chatMenuState(stored)
  const form = { ...base, ...kept.fields.fields }
  // A channel that was never saved says so in its heading.
  const isUnsaved = Boolean(stored?.syncedAt) && written(form) !== written(base)
  // Nothing typed into fields that the first answer is about to fill, and nothing saved over what nobody has read.
  const isUnread = !isSettled(stored) && (live.loading || live.error === 'failed')

  // What has been saved is no edit any more, also when its answer was lost or came after the panel was left.
  const settle = useEffectEvent(() => {
    if (kept.fields.fields && !isUnsaved) kept.reset(kept.fields)
  })
  const savedAt = timestampMs(stored?.syncedAt)
  useEffect(() => {
    if (savedAt) settle()
  }, [savedAt])

  /** As it is by the time that a question has been answered. */
  const current = useRef({ base, edit: kept.fields })
  useEffect(() => {
    current.current = { base, edit: kept.fields }
  })

  const [isSaved, setIsSaved] = useState(false)
  const { busy, error, handleSubmit } = useSubmit(async () => {
    setIsSaved(false)
    if (!(await mayOverwrite())) return
    const { edit } = current.current
    const settings = savedChatMenu({ ...current.current.base, ...edit.fields }, platform)
    setAnswered(await setMessengerProfile({ wsId, channelId: id, ...settings }))
    kept.reset(edit)
    setIsSaved(true)
  })

  /** Asks once more when somebody has saved again while the question stood there. */
  async function mayOverwrite(asked?: string): Promise<boolean> {
    const theirs = undoneBy(current.current.edit, current.current.base)
    const shown = JSON.stringify(theirs)
    if (!theirs || shown === asked) return true
    const isMeant = await askConfirm({
      message: t('channels.profile.overwrite'),
      items: theirs.length > 0 ? theirs : [t('common.none')],
      confirmLabel: t('channels.profile.overwriteConfirm'),
    })
    return isMeant && mayOverwrite(shown)
  }

  function written(menu: ChatMenuForm) {
    return JSON.stringify(savedChatMenu(menu, platform))
  }

  function change(news: Partial<ChatMenuForm>) {
    const edit = changedChatMenu(base, kept.fields, news)
    if (edit.fields) kept.change(edit)
    else kept.reset(kept.fields)
    setIsSaved(false)
  }

  const lists = { wsId, channel, flows, canEdit }
  return (
    <form className="bm-stack" onSubmit={handleSubmit}>
      <fieldset className="bm-group" disabled={!canEdit || busy || isUnread}>
        <StarterList
          {...lists}
          starters={form.iceBreakers}
          onChange={(iceBreakers) => change({ iceBreakers })}
        />
        <MenuList {...lists} menu={form.menu} onChange={(menu) => change({ menu })} />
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
          <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={isUnread}>
            {t('channels.profile.save')}
          </BusyButton>
          {isUnsaved && !busy && <span className="bm-hint">{t('channels.profile.neverSynced')}</span>}
          {kept.fields.fields && !busy && (
            <button type="button" className="bm-link" onClick={() => kept.reset(kept.fields)}>
              {t('channels.profile.discard')}
            </button>
          )}
          <SavedNote isShown={isSaved} text={t('channels.profile.saved')} />
        </div>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </form>
  )
}

/** Whether it was ever saved here; a profile may hold nothing but why Meta refused the first try. */
const isSettled = (profile?: MessengerProfile): boolean =>
  Boolean(profile && (profile.syncedAt || profile.iceBreakers.length > 0 || profile.menu.length > 0))

/** The live list may be behind the answer of a save. */
const newest = (listed?: MessengerProfile, answered?: MessengerProfile) =>
  timestampMs(answered?.syncedAt) > timestampMs(listed?.syncedAt) ? answered : listed
