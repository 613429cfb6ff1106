/*
 * Invites people to a workspace by e-mail and manages the invitations that are still open. Sending
 * and resending both yield a token, which is kept in `sent` and shown by `InviteLink`. The form
 * and the buttons in the rows share one error message, the one of `useSubmit`. The list of open
 * invitations comes from `usePendingInvites`, and the handlers here never change it themselves.
 */
import { useState } from 'react'
import { INVITED_ROLES, type WorkspaceRole } from '../../../../shared/roles.ts'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Field } from '../../components/ui/Field.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useSubmit } from '../../components/ui/useSubmit.ts'
import {
  inviteMember,
  resendInvite,
  revokeInvite,
  usePendingInvites,
  type WorkspaceInvite,
} from '../../data/members.ts'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { InviteLink } from './InviteLink.tsx'
import { PersonRow } from './PersonRow.tsx'

interface InviteCardProps {
  wsId: string
}

interface SentInvite {
  /**
   * Also serves as the `key` of `InviteLink`, so a new token mounts a fresh link that carries over
   * no state from the one before.
   */
  token: string
  /** Empty when the backend could not send the mail. */
  sentTo: string
}

export function InviteCard({ wsId }: InviteCardProps) {
  const { t } = useT()
  const { items: pending } = usePendingInvites(wsId)
  const [email, setEmail] = useState('')
  const [role, setRole] = useState<WorkspaceRole>('editor')
  const [sent, setSent] = useState<SentInvite | null>(null)

  const { busy, error, setError, handleSubmit } = useSubmit(async () => {
    const address = email.trim().toLowerCase()
    // Removes the previous link before the request. If the request fails, that link would
    // otherwise stay on screen as if it belonged to the new address.
    setSent(null)
    const { token, emailed } = await inviteMember({ wsId, email: address, role })
    setSent({ token, sentTo: emailed ? address : '' })
    // Reached only when the invitation went through, so after a failure the typed address is still
    // there for another try. The role is kept in both cases.
    setEmail('')
  })
  // The buttons in the rows run outside `handleSubmit`, so their failures have to be put into its
  // error by hand.
  const showError = (failure: unknown) => setError(errorText(t, failure))

  // Unlike the form, this leaves the previous link in place until the new token has arrived.
  // Failures aren't caught here but reject the returned promise, and the button is given
  // `showError` for them. An invitation without an address gives an empty `sentTo`.
  async function handleResend({ id, email: address = '' }: WorkspaceInvite) {
    const { token, emailed } = await resendInvite({ wsId, inviteId: id })
    setSent({ token, sentTo: emailed ? address : '' })
  }

  return (
    <AccountCard title={t('settings.invite')}>
      <p className="bm-secondary">{t('settings.inviteHint')}</p>
      <form className="bm-invite" onSubmit={handleSubmit}>
        <Field label={t('account.email')}>
          <input
            type="email"
            required
            autoComplete="off"
            placeholder={t('settings.inviteEmail')}
            value={email}
            onChange={(event) => setEmail(event.target.value)}
          />
        </Field>
        <Field label={t('settings.roleLabel')}>
          <select value={role} onChange={(event) => setRole(event.target.value as WorkspaceRole)}>
            {INVITED_ROLES.map((one) => (
              <option key={one} value={one}>
                {t(`role.${one}`)}
              </option>
            ))}
          </select>
        </Field>
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy}>
          {t('settings.sendInvite')}
        </BusyButton>
      </form>
      {error && <Message tone="danger">{error}</Message>}
      {sent && <InviteLink key={sent.token} {...sent} />}
      {pending.length > 0 && (
        <section className="bm-stack bm-pending">
          <h3>{t('settings.pendingTitle')}</h3>
          <ul className="bm-people">
            {pending.map((invite) => (
              <PersonRow
                key={invite.id}
                name={invite.email ?? ''}
                note={`${t(`role.${invite.role}`)} · ${t('settings.pendingHint')}`}
              >
                <BusyButton
                  className="bm-btn bm-btn-secondary bm-btn-small"
                  onClick={() => handleResend(invite)}
                  onError={showError}
                >
                  {t('settings.resend')}
                </BusyButton>
                <BusyButton
                  className="bm-btn bm-btn-ghost bm-btn-small"
                  onClick={() => revokeInvite({ wsId, inviteId: invite.id })}
                  onError={showError}
                >
                  {t('settings.revoke')}
                </BusyButton>
              </PersonRow>
            ))}
          </ul>
        </section>
      )}
    </AccountCard>
  )
}
