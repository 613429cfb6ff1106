/*
 * Lists the open invitations with buttons to send them again or revoke them. Both actions go
 * through `run`, which clears the displayed link, performs the action and labels its error. The
 * link and the error belong to the parent, which passes in `onSent` and `attempt` and displays
 * both in its own card.
 */
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import {
  resendInvite,
  revokeInvite,
  usePendingInvites,
  type WorkspaceInvite,
} from '../../../data/workspaces/members.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import type { SentInvite } from './InviteLink.tsx'
import { PersonRow } from './PersonRow.tsx'

interface PendingInvitesProps {
  wsId: string
  /**
   * Gets the new link of an invitation that was sent again. Gets null when any action starts, to hide an earlier link.
   */
  onSent: (invite: SentInvite | null) => void
  attempt: Attempts['attempt']
}

export function PendingInvites({ wsId, onSent, attempt }: PendingInvitesProps) {
  const { t } = useT()
  const { items } = usePendingInvites(wsId)

  /** Adds the address to an error, because there may be several invitations. */
  const run = ({ email }: WorkspaceInvite, action: () => Promise<unknown>) =>
    attempt(async () => {
      // This comes before the action, because a resend sets its new link at the end.
      onSent(null)
      try {
        await action()
      } catch (failure) {
        throw new Error(`${email}: ${errorText(t, failure)}`)
      }
    })

  const handleResend = (invite: WorkspaceInvite) =>
    run(invite, async () => {
      const { token, emailed } = await resendInvite({ wsId, inviteId: invite.id })
      // Reached only if the call succeeded. An empty `sentTo` makes the link appear with a warning
      // that no e-mail went out.
      onSent({ token, sentTo: emailed ? (invite.email ?? '') : '' })
    })

  async function handleRevoke(invite: WorkspaceInvite) {
    // Asked outside `run`, so that cancelling leaves an earlier link or error on display.
    const isSure = await askConfirm({
      message: t('settings.revokeConfirm', { email: invite.email ?? '' }),
      confirmLabel: t('settings.revoke'),
      danger: true,
    })
    if (isSure) await run(invite, () => revokeInvite({ wsId, inviteId: invite.id }))
  }

  // Only the items are looked at, so the section is also absent while they are still loading.
  if (items.length === 0) return null
  return (
    <section className="bm-stack bm-pending">
      <h3>{t('settings.pendingTitle')}</h3>
      <ul className="bm-people">
        {items.map((invite) => (
          <PersonRow
            key={invite.id}
            name={invite.email ?? ''}
            details={`${t(`role.${invite.role}`)} · ${t('settings.pendingHint')}`}
          >
            <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={() => handleResend(invite)}>
              {t('settings.resend')}
            </BusyButton>
            <BusyButton className="bm-btn bm-btn-ghost bm-btn-small" onClick={() => handleRevoke(invite)}>
              {t('settings.revoke')}
            </BusyButton>
          </PersonRow>
        ))}
      </ul>
    </section>
  )
}
