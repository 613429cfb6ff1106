import { useState } from 'react'
import { INVITED_ROLES, type InvitedRole } from '../../../../../shared/workspaces/roles.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useFormDraft } from '../../../components/forms/useFormDraft.ts'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { inviteMember } from '../../../data/workspaces/members.ts'
import { useT } from '../../../i18n/useT.ts'
import { InviteLink, type SentInvite } from './InviteLink.tsx'
import { PendingInvites } from './PendingInvites.tsx'

const EMPTY_INVITE = { email: '', role: 'editor' as InvitedRole }

interface InviteCardProps {
  wsId: string
}

export function InviteCard({ wsId }: InviteCardProps) {
  const { t } = useT()
  const { fields, change, save } = useFormDraft(`invite.${wsId}`, EMPTY_INVITE)
  const { email, role } = fields
  const [sent, setSent] = useState<SentInvite | null>(null)

  async function invite(attemptId: string, { email, role }: typeof EMPTY_INVITE): Promise<SentInvite> {
    const address = email.trim().toLowerCase()
    const { token, emailed } = await inviteMember({ wsId, email: address, role, attemptId })
    return { token, sentTo: emailed ? address : '' }
  }

  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    setSent(null)
    await save((id, { sent: typed }) => invite(id, typed), { onSaved: setSent })
  })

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
            onChange={(event) => change({ email: event.target.value })}
          />
        </Field>
        <Field label={t('settings.roleLabel')}>
          <select value={role} onChange={(event) => change({ role: event.target.value as InvitedRole })}>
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
