import { type FormEvent, useState } from 'react'
import { Link } from 'react-router'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Field } from '../../../components/ui/Field.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAttempt } from '../../../components/ui/useAttempt.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useT } from '../../../i18n/useT.ts'

interface NewResetLinkProps {
  /** Why the old one does not work. */
  reason: string
}

/** Gets somebody on whose link leads nowhere. */
export function NewResetLink({ reason }: NewResetLinkProps) {
  const { t } = useT()
  const { resetPassword } = useAuth()
  const { error, attempt } = useAttempt()
  const [email, setEmail] = useState('')
  const [step, setStep] = useState<'ready' | 'sending' | 'sent'>('ready')

  async function handleSubmit(event: FormEvent) {
    event.preventDefault()
    if (step === 'sending') return
    setStep('sending')
    await attempt(async () => {
      await resetPassword(email)
      setStep('sent')
    })
    setStep((now) => (now === 'sending' ? 'ready' : now))
  }

  return (
    <AccessCard title={t('verifyEmail.failedTitle')}>
      {step !== 'sent' && <Message tone="danger">{reason}</Message>}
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
        {step === 'sent' && <Message tone="ok">{t('auth.resetSent')}</Message>}
        <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={step === 'sending'}>
          {t('resetPassword.again')}
        </BusyButton>
      </form>
      <Link className="bm-small" to="/login">
        {t('resetPassword.back')}
      </Link>
    </AccessCard>
  )
}
