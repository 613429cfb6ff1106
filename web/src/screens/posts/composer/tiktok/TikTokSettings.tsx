/*
 * Renders the TikTok part of a post's composer and holds no settings in state of its own. They are
 * read from the target on each render and handed down with one `change` function, which sends
 * changes back up through `patch`. A published target that lies in the inbox gets a message
 * instead of the form. In the form, the inbox mode leaves out the privacy, interaction and
 * disclosure questions that a direct post has to answer.
 */
import { useId } from 'react'
import type { PostTarget } from '../../../../../../shared/posts/post.ts'
import {
  TIKTOK_MODES,
  type TikTokPrivacyLevel,
  tiktokSettings,
} from '../../../../../../shared/posts/tiktok.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { Field } from '../../../../components/forms/Field.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import type { Media } from '../../../../data/media/media.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { CreatorInfoEntry } from '../useTikTokAccountInfo.ts'
import { Declaration } from './Declaration.tsx'
import { Disclosure } from './Disclosure.tsx'
import { Interactions } from './Interactions.tsx'
import type { TikTokPartProps } from './partProps.ts'
import { TikTokAccount } from './TikTokAccount.tsx'
import { TikTokPreview } from './TikTokPreview.tsx'
import './TikTokSettings.css'

interface TikTokSettingsProps {
  target: PostTarget
  creator: CreatorInfoEntry | undefined
  editable: boolean
  patch: (change: Partial<PostTarget>) => void
  reload: () => void
  video: Media | undefined
}

/** For a video that is posted directly, TikTok requires all these questions, so none may be left out. */
export function TikTokSettings({ target, creator, editable, patch, reload, video }: TikTokSettingsProps) {
  const { t } = useT()
  // A generated name keeps the radio buttons of two mounted forms apart. With a shared one, a
  // choice in one form could clear the other's.
  const modeName = useId()

  // This return has to stay below the hooks, as React needs the same hooks to run on every render.
  if (target.status === 'published' && target.tiktokStatus === 'inbox') {
    return (
      <Message tone="ok">
        {t('composer.tiktok.sentToInbox')}
        {target.tiktokInboxReason === 'not_approved' && (
          <span className="bm-tiktok-reason">{t('composer.tiktok.sentToInboxUnapproved')}</span>
        )}
      </Message>
    )
  }

  const settings = tiktokSettings(target.tiktok)
  const part: TikTokPartProps = {
    settings,
    creator,
    editable,
    // A part sends only the fields it changes. They are laid over the settings of this render, so
    // that `patch` gets the whole object and the other answers are kept.
    change: (change) => patch({ tiktok: tiktokSettings({ ...settings, ...change }) }),
  }
  return (
    <section className="bm-tiktok">
      <TikTokAccount creator={creator} reload={reload} />
      <fieldset className="bm-group" disabled={!editable}>
        <legend className="bm-label">{t('composer.tiktok.mode')}</legend>
        {TIKTOK_MODES.map((mode) => (
          <Check
            key={mode}
            radio
            name={modeName}
            checked={settings.mode === mode}
            onChange={() => part.change({ mode })}
          >
            {t(`composer.tiktok.mode.${mode}`)}
          </Check>
        ))}
      </fieldset>
      <TikTokPreview video={video} />
      {settings.mode === 'inbox' ? (
        <p className="bm-hint">{t('composer.tiktok.inboxNote')}</p>
      ) : (
        <>
          <PrivacySelect {...part} />
          <Interactions {...part} />
          <Disclosure {...part} />
          <Declaration isBranded={settings.brandContent} />
          <p className="bm-hint">{t('composer.tiktok.processing')}</p>
        </>
      )}
    </section>
  )
}

/**
 * `null` in the settings and the empty string in the select both mean that nothing is chosen yet.
 * The empty option is disabled, so a person has to pick a level and can't go back to none.
 */
function PrivacySelect({ settings, creator, editable, change }: TikTokPartProps) {
  const { t } = useT()
  const { privacyLevel, brandContent } = settings
  const offered = creator?.info?.privacyLevelOptions ?? []
  // A stored level that the account doesn't offer stays in the list, in front of the others, as
  // the select would otherwise have a value without an option. While the account is loading,
  // `offered` is empty: a stored SELF_ONLY is then the only level listed, and the select is
  // disabled.
  const isWithdrawn = privacyLevel !== null && !offered.includes(privacyLevel)
  return (
    <Field label={t('composer.tiktok.privacy')}>
      <select
        disabled={!editable || offered.length === 0}
        value={privacyLevel ?? ''}
        onChange={({ target }) => change({ privacyLevel: (target.value as TikTokPrivacyLevel) || null })}
      >
        <option value="" disabled>
          {t('composer.tiktok.privacyPick')}
        </option>
        {[...(isWithdrawn ? [privacyLevel] : []), ...offered].map((level) => {
          // The option stays visible but can't be picked, and its title tells why.
          const isForbidden = level === 'SELF_ONLY' && brandContent
          return (
            <option
              key={level}
              value={level}
              disabled={isForbidden}
              title={isForbidden ? t('composer.tiktok.brandedNotPrivate') : undefined}
            >
              {t(`composer.tiktok.privacy.${level}`)}
            </option>
          )
        })}
      </select>
    </Field>
  )
}
