/*
 * Asks the user to confirm their e-mail address. Opening the card refreshes the user and, if the
 * address is still unconfirmed, requests the first e-mail. After that, the user is refreshed when
 * the window gets the focus or the first button is pressed, while the second button sends another
 * e-mail.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { AccessCard } from '../../../../components/layout/AccessCard.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useAuth } from '../../../../context/AuthContext.tsx'
import { sendVerificationEmail } from '../../../../context/accountOperations.ts'
import { i18nError } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { AccessFooter } from './AccessFooter.tsx'
import type { GateCardProps } from './gateCardProps.ts'

export function VerifyEmailCard({ notice }: GateCardProps) {
  const { t } = useT()
  const { user, refreshUser } = useAuth()
  const { error, fail, attempt } = useAttempt()
  const [sent, setSent] = useState(false)
  const email = user?.email

  useFirstVerificationEmail(attempt)
  useRefreshOnFocus()

  // Needs no step for a confirmed address, because `OnboardingScreen` chooses what to show from
  // the user in the auth context.
  async function handleDone() {
    const freshUser = await refreshUser()
    if (!freshUser?.emailVerified) throw i18nError('access.verify.notYet', 'The address is not confirmed.')
  }

  async function handleResend() {
    await sendVerificationEmail()
    // Runs only after the e-mail call has succeeded. The empty text removes an earlier error, so
    // it doesn't stand beside the new confirmation.
    fail('')
    setSent(true)
  }

  // The last message stays until there is a new answer. If it went away at once, the buttons would move up, and a second
  // press could sign out.
  function handleFailure(failure: unknown) {
    // Takes back an earlier confirmation, so that only the error shows.
    setSent(false)
    fail(failure)
  }

  return (
    <AccessCard title={t('access.verify.title')} notice={notice}>
      <p>{t('access.verify.text', { email })}</p>
      <p className="bm-secondary">{t('access.verify.hint')}</p>
      {sent && <Message tone="ok">{t('access.verify.sent', { email })}</Message>}
      {error && <Message tone="danger">{error}</Message>}
      <BusyButton className="bm-btn bm-btn-primary" onClick={handleDone} onError={handleFailure}>
        {t('access.verify.done')}
      </BusyButton>
      <BusyButton onClick={handleResend} onError={handleFailure}>
        {t('access.verify.resend')}
      </BusyButton>
      <AccessFooter />
    </AccessCard>
  )
}

function useFirstVerificationEmail(attempt: (action: () => unknown) => Promise<void>) {
  const { refreshUser } = useAuth()
  // As an effect event, this calls the latest `attempt` without being a dependency, so a new
  // function on a later render doesn't run the effect again.
  const begin = useEffectEvent(attempt)

  useEffect(() => {
    // Cleared on cleanup, so a slow refresh can't send an e-mail after the card has gone.
    let isOpen = true
    async function sendFirst() {
      // A failed refresh counts as unconfirmed, so the e-mail is still requested.
      const freshUser = await refreshUser().catch(() => null)
      if (!isOpen || freshUser?.emailVerified) return
      // Without `onlyIfNeverSent`, each reload of the page would send another e-mail.
      await sendVerificationEmail({ onlyIfNeverSent: true })
    }
    void begin(sendFirst)
    return () => {
      isOpen = false
    }
  }, [refreshUser])
}

/** The user may have confirmed their address in another tab. */
function useRefreshOnFocus() {
  const { refreshUser } = useAuth()

  useEffect(() => {
    // A failure is ignored here, since the user didn't ask for this refresh and the next focus
    // tries again.
    const refresh = () => void refreshUser().catch(() => null)
    window.addEventListener('focus', refresh)
    return () => window.removeEventListener('focus', refresh)
  }, [refreshUser])
}
