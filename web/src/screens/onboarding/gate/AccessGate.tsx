/*
 * Turns the reason for holding somebody back into one of four cards. Two of them are imported,
 * while the other two are plain messages built here on AccessCard, with the same footer.
 */
import type { AccessGateReason } from '../../../../../shared/accessGate.ts'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { PRODUCT_SITE } from '../../../config.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { AccessFooter } from './AccessFooter.tsx'
import { RequestAccessForm } from './RequestAccessForm.tsx'
import { VerifyEmailCard } from './VerifyEmailCard.tsx'

interface AccessGateProps {
  reason: AccessGateReason
}

/** Stands before the first workspace of somebody who may not create one yet, and says what comes next. */
export function AccessGate({ reason }: AccessGateProps) {
  if (reason === 'verify_email') return <VerifyEmailCard />
  if (reason === 'request') return <RequestAccessForm />
  // Whatever is not one of the three named reasons ends at the pending card, so a reason added to
  // the shared type would show it too, without a type error.
  return reason === 'rejected' ? <RejectedCard /> : <PendingCard />
}

function PendingCard() {
  const { t } = useT()
  // Only the pending text takes the email of the account.
  const { user } = useAuth()
  return (
    <AccessCard title={t('access.pending.title')}>
      <p>{t('access.pending.text', { email: user?.email })}</p>
      <p>
        <OutboundLink href={PRODUCT_SITE}>{t('access.pending.site')}</OutboundLink>
      </p>
      <AccessFooter />
    </AccessCard>
  )
}

function RejectedCard() {
  const { t } = useT()
  return (
    <AccessCard title={t('access.rejected.title')}>
      <p>{t('access.rejected.text')}</p>
      <AccessFooter />
    </AccessCard>
  )
}
