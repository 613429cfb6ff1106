/*
 * Lays out the settings of one chat account: sync time and notes in the header, then the menu
 * editor, the default reply and the chat links. The live profile is read once here and handed to
 * both the notes and the editor, so the two work from the same loading and error state.
 */
import { useT } from '../../i18n/useT.ts'
import { formatDateTime, toDate } from '../../utils/time.ts'
import { ChatLinks } from './ChatLinks.tsx'
import { ChatMenuEditor } from './ChatMenuEditor.tsx'
import type { ChannelPanelProps } from './channelPanelProps.ts'
import { DefaultReply } from './DefaultReply.tsx'
import { MetaNotes } from './MetaNotes.tsx'
import { useMessengerProfile } from './useMessengerProfile.ts'
import './ChannelSettings.css'

interface ChannelSettingsProps extends ChannelPanelProps {
  tz: string
}

/** The chat settings of an Instagram or Facebook account. */
export function ChannelSettings({ tz, ...props }: ChannelSettingsProps) {
  const { t } = useT()
  const { wsId, channel } = props
  // Call this hook only here. A second call in a child would give that child a state of its own,
  // and its retry might not reach the editor.
  const live = useMessengerProfile(wsId, channel)
  // An account without a stored profile passes undefined here. A falsy result selects the "never
  // synced" text below.
  const time = formatDateTime(toDate(channel.messengerProfile?.syncedAt), tz)

  return (
    <section className="bm-chat-settings" aria-label={t('channels.profile.title')}>
      <header className="bm-stack">
        <div className="bm-row">
          <h3>{t('channels.profile.title')}</h3>
          <span className="bm-hint">
            {time ? t('channels.profile.synced', { time }) : t('channels.profile.neverSynced')}
          </span>
        </div>
        <MetaNotes channel={channel} live={live} />
      </header>
      <ChatMenuEditor {...props} live={live} />
      <DefaultReply {...props} />
      <ChatLinks {...props} />
    </section>
  )
}
