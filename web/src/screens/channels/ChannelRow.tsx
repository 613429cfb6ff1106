/*
 * Draws one account as a list item with its status, expiry date, buttons and warnings, and with
 * its Pinterest boards or chat settings where these apply. Shared helpers judge the health of the
 * channel, and the row turns their answers into colours and texts. It holds no state: the parent
 * decides whether the settings are open and handles connecting, disconnecting and toggling through
 * callbacks.
 */
import { MessageSquare, TriangleAlert, Unlink } from 'lucide-react'
import type { ReactNode } from 'react'
import { channelErrors } from '../../../../shared/channels/channelErrors.ts'
import {
  type ChannelAttention,
  channelHealth,
  isOwnProfilePlatform,
  reconnectByMs,
  tokenExpiryMs,
} from '../../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../../shared/channels/channelSpecs.ts'
import { CHAT_MENU_PLATFORMS } from '../../../../shared/channels/messengerProfile.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { ChannelAvatar } from '../../components/channels/ChannelAvatar.tsx'
import { ChannelSettings } from '../../components/channels/ChannelSettings.tsx'
import { IconAction } from '../../components/ui/IconAction.tsx'
import type { Channel } from '../../data/channels/channels.ts'
import type { StoredFlow } from '../../data/flows/flows.ts'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'
import { useT } from '../../i18n/useT.ts'
import { formatStatDate } from './analytics/statTexts.ts'
import { PinterestBoards } from './PinterestBoards.tsx'

/**
 * A status that is missing here, such as `disconnected`, gets a plain badge.
 */
const CHANNEL_STATUS_BADGES: Record<string, string> = {
  active: 'bm-badge-ok',
  expired: 'bm-badge-warn',
  revoked: 'bm-badge-danger',
  error: 'bm-badge-danger',
}

/**
 * With any other attention value, or none, the expiry date keeps the muted colour.
 */
const EXPIRY_COLORS: Partial<Record<ChannelAttention, string>> = {
  expiring: 'var(--warn)',
  reconnect: 'var(--danger)',
}

export interface ChannelRowProps {
  channel: Channel
  flows: StoredFlow[]
  wsId: string
  zone: string
  canEdit: boolean
  /** Whether the workspace can connect accounts of this platform. */
  isAvailable: boolean
  /** Whether the chat settings are open. */
  isOpen: boolean
  /**
   * Goes only to the Pinterest boards, as their `onReconnect`.
   */
  onConnect: () => void
  onDisconnect: (channel: Channel) => Promise<void>
  /**
   * Called by the chat menu button both to open and to close, so the parent has to toggle
   * `isOpen`.
   */
  onSettings: () => void
}

export function ChannelRow({
  channel,
  flows,
  wsId,
  zone,
  canEdit,
  isAvailable,
  isOpen,
  onConnect,
  onDisconnect,
  onSettings,
}: ChannelRowProps) {
  const { t } = useT()
  // A channel without a status counts as active. It gets the green badge and shows no error line,
  // even if `lastError` is set.
  const { name = '', platform, avatarUrl, lastError, status = 'active' } = channel
  // Names one problem at a time, so `publish` can hide a fault in the inbox. That is why the inbox
  // warning below also looks at `inboxSubscription.ok` itself.
  const attention = channelHealth(channel)
  // Unless this is above 0, both the reconnect date and the expiry warning are left out.
  const expiry = tokenExpiryMs(channel)
  const expiryColor = (attention && EXPIRY_COLORS[attention]) ?? 'var(--text-muted)'
  // Controls the open panel as well as its button. If the channel stops being active while
  // `isOpen` is true, both disappear.
  const hasSettings = canEdit && status === 'active' && CHAT_MENU_PLATFORMS.includes(platform)
  // A translation key if the error is a known one. Otherwise the row shows `lastError` as it is,
  // which is also the tooltip in both cases.
  const errorKey = channelErrors(channel)
  return (
    <li className="bm-channel-row">
      <div className="bm-channel-head">
        <ChannelAvatar url={avatarUrl} platform={platform} />
        <div className="bm-channel-name">
          <p title={name}>{name}</p>
          <p className="bm-hint">
            {channelLabel(platform)}
            <span className={`bm-badge ${CHANNEL_STATUS_BADGES[status] ?? ''}`.trim()}>
              {status === 'disconnected' ? t('channels.notConnected') : t(`channels.status.${status}`)}
            </span>
          </p>
          {expiry > 0 && (
            <p className="bm-hint" style={{ color: expiryColor }}>
              {t('channels.reconnectBy', { date: formatStatDate(reconnectByMs(expiry)) })}
            </p>
          )}
        </div>
        {hasSettings && (
          <button
            type="button"
            className={`bm-btn bm-btn-small ${isOpen ? 'bm-btn-secondary' : 'bm-btn-ghost'}`}
            title={t('channels.chatMenu')}
            aria-label={formatNameAndValue(t('channels.chatMenu'), name)}
            aria-expanded={isOpen}
            onClick={onSettings}
          >
            <MessageSquare size={16} aria-hidden />
            <span className="bm-channel-button-text">{t('channels.chatMenu')}</span>
          </button>
        )}
        {canEdit && (
          <IconAction
            icon={<Unlink size={16} />}
            label={t('channels.disconnect')}
            itemName={name}
            onClick={() => onDisconnect(channel)}
          />
        )}
      </div>
      {lastError && status !== 'active' && (
        <p className="bm-channel-error" title={lastError}>
          {errorKey ? t(errorKey) : lastError}
        </p>
      )}
      {expiry > 0 && (attention === 'expiring' || attention === 'reconnect') && (
        <WarningLine color={expiryColor}>
          {t(attention === 'expiring' ? 'channels.expiringSoon' : 'channels.tokenRanOut')}
          {isOwnProfilePlatform(channel) && ` ${t('channels.ownProfile', { name })}`}
        </WarningLine>
      )}
      {attention === 'publish' && <WarningLine>{t('channels.publishOff')}</WarningLine>}
      {(attention === 'inbox' || (attention === 'publish' && channel.inboxSubscription?.ok === false)) && (
        <WarningLine title={channel.inboxSubscription?.error}>{t('channels.inboxOff')}</WarningLine>
      )}
      {platform === 'pinterest' && status === 'active' && isAvailable && (
        // A reconnect changes the key. This resets the component, so that it no longer asks for a reconnect.
        <PinterestBoards
          key={timestampMs(channel.connectedAt)}
          wsId={wsId}
          channel={channel}
          canEdit={canEdit}
          onReconnect={onConnect}
        />
      )}
      {hasSettings && isOpen && (
        <ChannelSettings wsId={wsId} channel={channel} flows={flows} canEdit={canEdit} tz={zone} />
      )}
    </li>
  )
}

interface WarningLineProps {
  color?: string
  /**
   * The tooltip, which the inbox warning uses for the error of the subscription.
   */
  title?: string
  children: ReactNode
}

/**
 * Only the expiry warning passes a colour, the same as that of its date: `expiring` gives the
 * warning colour and `reconnect` the danger colour. The other lines use the default.
 */
function WarningLine({ color = 'var(--warn)', title, children }: WarningLineProps) {
  return (
    <p className="bm-channel-note" style={{ color }} title={title}>
      <TriangleAlert size={16} aria-hidden />
      <span>{children}</span>
    </p>
  )
}
