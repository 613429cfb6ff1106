/*
 * Lists the accounts found while connecting, each with a checkbox, its details and any warnings.
 * The selection belongs to the parent: `selected` decides which boxes are checked, and a click
 * just passes the channel's id to `onToggle`. The workspace's stored channels are looked up to
 * tell whether a connected account still works.
 */
import { channelHealth } from '../../../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../../../shared/channels/channelSpecs.ts'
import type { PendingAccount } from '../../../../../shared/channels/connect.ts'
import { ChannelAvatar } from '../../../components/channels/ChannelAvatar.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { useT } from '../../../i18n/useT.ts'

interface ConnectAccountListProps {
  accounts: PendingAccount[]
  selected: string[]
  onToggle: (channelId: string) => void
}

/**
 * A warning doesn't disable the checkbox, so such an account can still be picked. The note that an
 * account is connected elsewhere is left out if it is also connected here.
 */
export function ConnectAccountList({ accounts, selected, onToggle }: ConnectAccountListProps) {
  const { t } = useT()
  const { byId } = useChannels(useWorkspace().current?.id)
  return (
    <ul className="bm-connect-accounts">
      {accounts.map((account) => {
        const { channelId, name, platform, handle, avatarUrl, connected, elsewhere, publishDenied } = account
        // Entries that don't apply are false or empty and are filtered out before joining. For a
        // connected account, any result of `channelHealth` other than a falsy one selects the
        // "expired" text instead of "already connected".
        const details = [
          channelLabel(platform),
          handle && `@${handle}`,
          connected &&
            t(channelHealth(byId[channelId]) ? 'channels.status.expired' : 'channels.alreadyConnected'),
        ]
        return (
          <li key={channelId}>
            <label>
              <input
                type="checkbox"
                checked={selected.includes(channelId)}
                onChange={() => onToggle(channelId)}
              />
              <ChannelAvatar url={avatarUrl} platform={platform} />
              <span>
                <span className="bm-connect-name">{name || handle}</span>
                <span className="bm-hint">{details.filter(Boolean).join(' · ')}</span>
                {publishDenied && <span className="bm-connect-warning">{t('connect.publishOffPick')}</span>}
                {elsewhere && !connected && (
                  <span className="bm-connect-warning">{t('channels.connectedElsewhere')}</span>
                )}
              </span>
            </label>
          </li>
        )
      })}
    </ul>
  )
}
