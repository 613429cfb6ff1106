import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAttempt } from '../../../components/ui/useAttempt.ts'
import {
  resendInvite,
  revokeInvite,
  usePendingInvites,
  type WorkspaceInvite,
} from '../../../data/workspaces/members.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import type { SentInvite } from './InviteLink.tsx'
import { PersonRow } from './PersonRow.tsx'

interface PendingInvitesProps {
  wsId: string
  /** The link that works now; null when it may be the one that was revoked. */
  onSent: (invite: SentInvite | null) => void
}

export function PendingInvites({ wsId, onSent }: PendingInvitesProps) {
  const { t } = useT()
  const { items } = usePendingInvites(wsId)
  const { error, attempt } = useAttempt()

  async function handleResend({ id, email = '' }: WorkspaceInvite) {
    const { token, emailed } = await resendInvite({ wsId, inviteId: id })
    onSent({ token, sentTo: emailed ? email : '' })
  }

  async function handleRevoke({ id, email = '' }: WorkspaceInvite) {
    const isSure = await askConfirm({
      message: t('settings.revokeConfirm', { email }),
      confirmLabel: t('settings.revoke'),
      danger: true,
    })
    if (!isSure) return
    await attempt(async () => {
      await revokeInvite({ wsId, inviteId: id })
      onSent(null)
    })
  }

  if (items.length === 0 && !error) return null
  return (
    <section className="bm-stack bm-pending">
      <h3>{t('settings.pendingTitle')}</h3>
      <ul className="bm-people">
        {items.map((invite) => (
          <PersonRow
            key={invite.id}
            name={invite.email ?? ''}
            note={`${t(`role.${invite.role}`)} · ${t('settings.pendingHint')}`}
          >
            <BusyButton
              className="bm-btn bm-btn-secondary bm-btn-small"
              onClick={() => attempt(() => handleResend(invite))}
            >
              {t('settings.resend')}
            </BusyButton>
            <BusyButton className="bm-btn bm-btn-ghost bm-btn-small" onClick={() => handleRevoke(invite)}>
              {t('settings.revoke')}
            </BusyButton>
          </PersonRow>
        ))}
      </ul>
      {error && <Message tone="danger">{error}</Message>}
    </section>
  )
}
