/*
 * Lets the user choose a new password from an e-mailed link and then signs them in with it. The
 * link's `uid` and `token` come from the URL, and the operation that uses them returns the e-mail
 * address needed for the sign-in. `step` drives the screen: it guards against a second submit, and
 * decides between the form, the redirect and `NewResetLink`.
 */
import { type FormEvent, useState } from 'react'
import { Link, Navigate, useSearchParams } from 'react-router'
import { MIN_PASSWORD_LENGTH, NewPasswordField } from '../../../components/forms/NewPasswordField.tsx'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { completePasswordReset } from '../../../context/accountOperations.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { refusalReasonOf } from '../../../utils/refusalReason.ts'
import { NewResetLink } from './NewResetLink.tsx'

export function ResetPasswordScreen() {
  const { t } = useT()
  const { user, loading, signIn } = useAuth()
  const [query] = useSearchParams()
  const [password, setPassword] = useState('')
  const [repeated, setRepeated] = useState('')
  const [step, setStep] = useState<'ready' | 'saving' | 'signedIn' | 'deadLink'>('ready')
  const [error, setError] = useState('')

  // The redirect waits until the auth context has the user. Someone who is already signed in when
  // opening the link still gets the form, because `step` is then 'ready'.
  if (step === 'signedIn' && user && !loading) return <Navigate to="/" replace />

  async function handleSubmit(event: FormEvent) {
    event.preventDefault()
    if (step !== 'ready') return
    setError('')
    // This is checked before `step` changes, so a mismatch leaves the form usable and the link
    // unused.
    if (password !== repeated) {
      setError(t('resetPassword.mismatch'))
      return
    }
    setStep('saving')
    try {
      const link = { uid: query.get('uid') ?? '', token: query.get('token') ?? '' }
      const { email } = await completePasswordReset({ ...link, password })
      // Remove the used link from the URL first. Signing in may reload the page, which would open the link again.
      window.history.replaceState(window.history.state, '', '/')
      await signIn(email, password)
      setStep('signedIn')
    } catch (failure) {
      setError(errorText(t, failure))
      // A dead link cannot succeed on another try, so the form gives way to `NewResetLink`, with
      // the error as its reason. Other failures return to 'ready', with both passwords still
      // filled in.
      setStep(refusalReasonOf(failure) === 'dead_link' ? 'deadLink' : 'ready')
    }
  }

  if (step === 'deadLink') return <NewResetLink reason={error} />

  return (
    <AccessCard title={t('resetPassword.title')}>
      <p className="bm-secondary">{t('resetPassword.text')}</p>
      <form className="bm-stack" onSubmit={handleSubmit}>
        <NewPasswordField label={t('resetPassword.new')} value={password} onChange={setPassword} autoFocus />
        <NewPasswordField label={t('resetPassword.repeat')} value={repeated} onChange={setRepeated} />
        {error && <Message tone="danger">{error}</Message>}
        <BusyButton
          type="submit"
          className="bm-btn bm-btn-primary"
          busy={step !== 'ready'}
          disabled={password.length < MIN_PASSWORD_LENGTH || !repeated}
        >
          {t('resetPassword.save')}
        </BusyButton>
      </form>
      <Link className="bm-small" to="/login">
        {t('resetPassword.back')}
      </Link>
    </AccessCard>
  )
}
