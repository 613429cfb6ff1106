/*
 * Shows one provider with its brand marks, the number of connected channels, a button to connect
 * or reconnect, and a row for each of its channels. The channels are filtered from the workspace's
 * full list. Which row is open is decided by the parent: the card only compares keys and reports
 * clicks through onOpen. Props that the card doesn't work out itself are passed on to the rows
 * unchanged.
 */
import { Link2, RefreshCw } from 'lucide-react'
import { isDisconnected } from '../../../../shared/channels/channelHealth.ts'
import { type ConnectProvider, PROVIDER_PLATFORMS } from '../../../../shared/channels/connect.ts'
import { BrandMark } from '../../components/ui/BrandMark.tsx'
import type { Channel } from '../../data/channels/channels.ts'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'
import { useT } from '../../i18n/useT.ts'
import { ChannelRow, type ChannelRowProps } from './ChannelRow.tsx'
import { type ChannelProvider, getAvailability } from './providers.ts'

/**
 * The omitted props are the ones the card sets for each row. The remaining ones reach ChannelRow
 * through rowProps.
 */
interface ProviderCardProps
  extends Omit<ChannelRowProps, 'channel' | 'isAvailable' | 'isOpen' | 'onSettings'> {
  provider: ChannelProvider
  /** All channels of the workspace. */
  channels: Channel[]
  /**
   * The row whose chat settings are open, such as "meta c1": the provider and the channel's id. Empty if none is open.
   */
  openRow: string
  /**
   * Gets the key of the row to open, or an empty string to close the open one.
   */
  onOpen: (row: string) => void
}

/** A channel without `provider` is on each card that offers its platform. */
const belongsTo = (key: ConnectProvider, { provider, platform }: Channel) =>
  provider ? provider === key : (PROVIDER_PLATFORMS[key] as readonly string[]).includes(platform)

/**
 * The card uses some of rowProps itself: wsId for the availability, canEdit to show the button,
 * and onConnect, which the header button shares with the rows.
 */
export function ProviderCard({ provider, channels, openRow, onOpen, ...rowProps }: ProviderCardProps) {
  const { t } = useT()
  const { key, labelKey, label = '', hintKey, phase } = provider
  const { isAvailable, isTesting } = getAvailability(provider, rowProps.wsId)
  const connected = channels.filter((channel) => belongsTo(key, channel))
  // Disconnected channels are included here, but not in the count below. A provider whose only
  // channel is disconnected therefore reads as not connected, yet still lists the row and offers
  // to reconnect. With one working and one disconnected channel, the count is 1 above two rows.
  const hasChannels = connected.length > 0
  const count = connected.filter((channel) => !isDisconnected(channel)).length
  // A translated label takes precedence over a fixed one.
  const name = labelKey ? t(labelKey) : label
  const connectKey = hasChannels ? 'channels.reconnect' : 'channels.connect'
  return (
    <section className="bm-card bm-provider" aria-label={name}>
      <div className="bm-provider-head">
        <span className="bm-provider-marks">
          {PROVIDER_PLATFORMS[key].map((platform) => (
            <BrandMark key={platform} brand={platform} shape="rounded" size={36} />
          ))}
        </span>
        <div>
          <h2>
            {name}
            {isTesting && (
              <span className="bm-badge bm-badge-warn" title={t('channels.testingHint')}>
                {t('channels.testing')}
              </span>
            )}
          </h2>
          <p className="bm-hint">
            {count > 0 ? t('channels.count', { n: count }) : t('channels.notConnected')}
          </p>
        </div>
        {rowProps.canEdit && (
          <button
            type="button"
            className="bm-btn bm-btn-primary bm-btn-small"
            aria-label={formatNameAndValue(t(connectKey), name)}
            disabled={!isAvailable}
            title={isAvailable ? undefined : t('channels.phase', { n: phase })}
            onClick={rowProps.onConnect}
          >
            {hasChannels ? <RefreshCw size={16} aria-hidden /> : <Link2 size={16} aria-hidden />}
            {t(connectKey)}
          </button>
        )}
      </div>
      {rowProps.canEdit && isAvailable && hintKey && <p className="bm-provider-hint">{t(hintKey)}</p>}
      {hasChannels && (
        <ul className="bm-channels">
          {connected.map((channel) => {
            // The provider is part of the key because a channel without one can be on several
            // cards. With the id alone, its settings would open on all of them at once.
            const rowKey = `${key} ${channel.id}`
            const isOpen = openRow === rowKey
            return (
              <ChannelRow
                key={channel.id}
                channel={channel}
                isAvailable={isAvailable}
                isOpen={isOpen}
                onSettings={() => onOpen(isOpen ? '' : rowKey)}
                {...rowProps}
              />
            )
          })}
        </ul>
      )}
    </section>
  )
}
