/*
 * Invites a person by e-mail address and role, and then shows the link of the invitation. The form
 * and the list of pending invitations share one `sent` state and one `attempt`, so an action in
 * either of them replaces the link on display, and errors of both appear in the same message.
 */
import { useState } from 'react'
import { INVITED_ROLES, type InvitedRole } from '../../../../../shared/workspaces/roles.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { inviteMember } from '../../../data/workspaces/members.ts'
import { useT } from '../../../i18n/useT.ts'
import { InviteLink, type SentInvite } from './InviteLink.tsx'
import { PendingInvites } from './PendingInvites.tsx'

interface InviteCardProps {
  wsId: string
}

export function InviteCard({ wsId }: InviteCardProps) {
  const { t } = useT()
  const [email, setEmail] = useState('')
  const [role, setRole] = useState<InvitedRole>('editor')
  // The invitation whose link is shown, either a new one from the form or one that was sent again
  // from the list below. Null hides the link.
  const [sent, setSent] = useState<SentInvite | null>(null)

  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    // Cleared before the call, so that the link of an earlier invitation never stands next to the
    // error of this one.
    setSent(null)
    const address = email.trim().toLowerCase()
    const { token, emailed } = await inviteMember({ wsId, email: address, role })
    setSent({ token, sentTo: emailed ? address : '' })
    // The field is emptied only if it still holds the submitted text. Somebody who has begun to
    // type the next address during the call keeps it. `email` is the value at submission, so the
    // updater is needed to see the latest one.
    setEmail((latest) => (latest === email ? '' : latest))
  })

  // The token is the key of `InviteLink`, so a new link starts with a fresh copy button instead of
  // one that still says "copied".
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
          <select value={role} onChange={(event) => setRole(event.target.value as InvitedRole)}>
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
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
      {sent && <InviteLink key={sent.token} {...sent} />}
      <PendingInvites wsId={wsId} onSent={setSent} attempt={attempt} />
    </AccountCard>
  )
}
