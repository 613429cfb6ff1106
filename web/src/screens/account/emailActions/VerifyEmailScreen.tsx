/*
 * Confirms an e-mail address from a link that carries a `uid` and a `token`. The screen is chosen
 * by a chain of early returns whose order matters: success comes first, then a dead or resent
 * link, then a broken link or other failure, and only then whether the right user is signed in.
 * The confirm button is reached only when all of those have been ruled out. Handlers let their
 * errors escape, and the buttons' `onError` turns them into text and a status.
 */
import { useState } from 'react'
import { Link, useNavigate, useSearchParams } from 'react-router'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { FullScreenSpinner } from '../../../components/ui/FullScreenSpinner.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { confirmEmail, sendVerificationEmail } from '../../../context/accountOperations.ts'
import { errorText, isLostConnection } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { refusalReasonOf } from '../../../utils/refusalReason.ts'
import { verifyEmailPath } from '../../../utils/verifyEmailPath.ts'

/**
 * 'dead' is a refused link that can be replaced by a new e-mail, and 'sent' means that this e-mail
 * was requested. 'failed' covers the other refusals, for which no new e-mail is offered.
 */
type Status = 'ready' | 'done' | 'dead' | 'sent' | 'failed'

/** Opens from the link in the confirmation e-mail. The address is only confirmed when its owner presses the button. */
export function VerifyEmailScreen() {
  const { t } = useT()
  const { user, loading, refreshUser, signOut } = useAuth()
  const [query] = useSearchParams()
  const navigate = useNavigate()
  const [status, setStatus] = useState<Status>('ready')
  const [error, setError] = useState('')

  const uid = query.get('uid') ?? ''
  const token = query.get('token') ?? ''
  const path = verifyEmailPath(uid, token)
  // Encoding keeps the whole path in one parameter: `/verify-email?uid=u1&token=t1` becomes
  // `/login?next=%2Fverify-email%3Fuid%3Du1%26token%3Dt1`. Unencoded, the `&` would cut the token
  // off from `next`.
  const signInLink = path ? `/login?${new URLSearchParams({ next: path })}` : '/login'

  if (loading) return <FullScreenSpinner />

  function handleFailure(failure: unknown) {
    setError(errorText(t, failure))
    // A lost connection leaves the status as it is, so the same button stays on screen for another
    // try.
    if (!isLostConnection(failure as Error))
      setStatus(refusalReasonOf(failure) === 'dead_link' ? 'dead' : 'failed')
  }

  async function handleConfirm() {
    try {
      await confirmEmail({ uid, token })
      setStatus('done')
    } finally {
      // The confirmation may have succeeded even if the answer was lost.
      await refreshUser().catch(() => null)
    }
  }

  async function handleResend() {
    await sendVerificationEmail()
    setError('')
    setStatus('sent')
  }

  async function handleSwitchAccount() {
    await signOut()
    navigate(signInLink, { replace: true })
  }

  // Without a user, `undefined` cannot equal the string `uid`, so `user.emailVerified` is read
  // only when there is a user.
  const wasConfirmed = user?.uid === uid && user.emailVerified

  // `wasConfirmed` also covers a link that is opened again, and a confirmation whose answer was
  // lost but which `refreshUser` then reveals. Testing it before the failure statuses keeps such a
  // user from seeing an error.
  if (path && (status === 'done' || wasConfirmed)) {
    return (
      <AccessCard title={t('verifyEmail.doneTitle')}>
        <p>{t('verifyEmail.doneText')}</p>
        <Link className="bm-btn bm-btn-primary" to={status === 'done' ? '/onboarding' : '/'}>
          {t('verifyEmail.continue')}
        </Link>
      </AccessCard>
    )
  }

  if (status === 'dead' || status === 'sent') {
    return (
      <AccessCard title={t('verifyEmail.failedTitle')}>
        {error && <Message tone="danger">{error}</Message>}
        {status === 'sent' ? (
          <Message tone="ok">{t('access.verify.sent', { email: user?.email })}</Message>
        ) : (
          <p>{t('verifyEmail.deadHint')}</p>
        )}
        <BusyButton
          className="bm-btn bm-btn-primary"
          onClick={handleResend}
          onError={(failure) => setError(errorText(t, failure))}
        >
          {t('access.verify.resend')}
        </BusyButton>
      </AccessCard>
    )
  }

  if (!path || status === 'failed') {
    return (
      <AccessCard title={t('verifyEmail.failedTitle')}>
        {error && <Message tone="danger">{error}</Message>}
        <p>{t('verifyEmail.failedHint')}</p>
        <Link className="bm-btn bm-btn-secondary" to="/onboarding">
          {t('verifyEmail.continue')}
        </Link>
      </AccessCard>
    )
  }

  if (!user) {
    return (
      <AccessCard title={t('verifyEmail.signInTitle')}>
        <p>{t('verifyEmail.signInText')}</p>
        <Link className="bm-btn bm-btn-primary" to={signInLink}>
          {t('verifyEmail.signIn')}
        </Link>
        <p className="bm-small bm-muted">{t('verifyEmail.cannotSignIn')}</p>
      </AccessCard>
    )
  }

  if (user.uid !== uid) {
    return (
      <AccessCard title={t('verifyEmail.otherTitle')}>
        <p>{t('verifyEmail.otherText', { email: user.email })}</p>
        <BusyButton className="bm-btn bm-btn-primary" onClick={handleSwitchAccount} onError={handleFailure}>
          {t('verifyEmail.signOut')}
        </BusyButton>
      </AccessCard>
    )
  }

  return (
    <AccessCard title={t('verifyEmail.askTitle')}>
      <p>{t('verifyEmail.askText')}</p>
      {error && <Message tone="danger">{error}</Message>}
      <BusyButton className="bm-btn bm-btn-primary" onClick={handleConfirm} onError={handleFailure}>
        {t('verifyEmail.confirm')}
      </BusyButton>
    </AccessCard>
  )
}
