/*
 * Lists the workspace's active channels whose platform is in `CHAT_MENU_PLATFORMS` and lets the
 * member unfold the chat settings of one at a time. The card's single piece of state is the id of
 * the unfolded channel; the flows and the time zone are just handed on to `ChannelSettings`.
 */
import { MessageSquare } from 'lucide-react'
import { useState } from 'react'
import { isActive } from '../../../../../shared/channels/channelHealth.ts'
import { CHAT_MENU_PLATFORMS } from '../../../../../shared/channels/messengerProfile.ts'
import { platformNameOf } from '../../../../../shared/channels/platform.ts'
import { ChannelAvatar } from '../../../components/channels/ChannelAvatar.tsx'
import { ChannelSettings } from '../../../components/channels/ChannelSettings.tsx'
import type { Channel } from '../../../data/channels/channels.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { useT } from '../../../i18n/useT.ts'
import './ChatSettingsCard.css'

interface ChatSettingsCardProps {
  wsId: string
  channels: Channel[]
  flows: StoredFlow[]
  zone: string
}

export function ChatSettingsCard({ wsId, channels, flows, zone }: ChatSettingsCardProps) {
  const { t } = useT()
  // One id for the whole list, empty for none. If A is open and B is clicked, the id becomes B,
  // and A's settings are unmounted in the same render. A second click on B empties it.
  const [openId, setOpenId] = useState('')
  const chats = channels.filter(
    (channel) => isActive(channel) && CHAT_MENU_PLATFORMS.includes(channel.platform),
  )
  // Without a suitable channel the whole card is left out, heading included. The return has to
  // stay below the hooks, which React needs to run in the same order on every render.
  if (chats.length === 0) return null
  return (
    <section className="bm-card bm-stack">
      <div>
        <h2>{t('flows.chat.title')}</h2>
        <p className="bm-secondary">{t('flows.chat.text')}</p>
      </div>
      <ul>
        {chats.map((channel) => {
          const { id, name, handle, platform, avatarUrl } = channel
          // Drives the button's look, its `aria-expanded` and the settings below, so the three
          // can't disagree.
          const isOpen = openId === id
          return (
            <li key={id} className="bm-flow-chat">
              <div className="bm-flow-chat-head">
                <ChannelAvatar url={avatarUrl} platform={platform} />
                <div>
                  <strong>{name || handle || id}</strong>
                  <p className="bm-hint">{platformNameOf(platform)}</p>
                </div>
                <button
                  type="button"
                  className={`bm-btn bm-btn-small ${isOpen ? 'bm-btn-secondary' : 'bm-btn-ghost'}`}
                  aria-expanded={isOpen}
                  onClick={() => setOpenId(isOpen ? '' : id)}
                >
                  <MessageSquare size={16} aria-hidden />
                  {t('channels.chatMenu')}
                </button>
              </div>
              {isOpen && <ChannelSettings wsId={wsId} channel={channel} flows={flows} canEdit tz={zone} />}
            </li>
          )
        })}
      </ul>
    </section>
  )
}
