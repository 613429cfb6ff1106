/*
 * Tells the user why a reset link failed and offers a form that requests another e-mail.
 * Submitting goes through `useSubmit`, which supplies the busy state and the error text. `isSent`
 * switches between the original `reason` and the success message, so the two are not shown
 * together.
 */
import { useState } from 'react'
import { Link } from 'react-router'
import { Field } from '../../../components/forms/Field.tsx'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useT } from '../../../i18n/useT.ts'

interface NewResetLinkProps {
  reason: string
}

export function NewResetLink({ reason }: NewResetLinkProps) {
  const { t } = useT()
  const { resetPassword } = useAuth()
  const [email, setEmail] = useState('')
  const [isSent, setIsSent] = useState(false)

  const { busy, error, handleSubmit } = useSubmit(async () => {
    // Clearing the flag first removes the success message of an earlier request. If
    // `resetPassword` then rejects, the line that sets the flag again is not reached, and the
    // error does not stand beside a claim that the e-mail was sent.
    setIsSent(false)
    await resetPassword(email)
    setIsSent(true)
  })

  return (
    <AccessCard title={t('verifyEmail.failedTitle')}>
      {!isSent && <Message tone="danger">{reason}</Message>}
      <p>{t('verifyEmail.deadHint')}</p>
      <form className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('auth.email')}>
          <input
            name="email"
            type="email"
            autoComplete="email"
            required
            value={email}
            onChange={(event) => setEmail(event.target.value)}
          />
        </Field>
        {error && <Message tone="danger">{error}</Message>}
        {isSent && <Message tone="ok">{t('auth.resetSent')}</Message>}
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy}>
          {t('resetPassword.again')}
        </BusyButton>
      </form>
      <Link className="bm-small" to="/login">
        {t('resetPassword.back')}
      </Link>
    </AccessCard>
  )
}
