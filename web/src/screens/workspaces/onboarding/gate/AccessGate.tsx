/*
 * Shows the card that fits the reason why a user can't create a workspace yet. The cards share the
 * same props, so the gate only looks up the component and passes the notice on.
 */
import type { ComponentType } from 'react'
import type { AccessGateReason } from '../../../../../../shared/account/accessGate.ts'
import { AccessCard } from '../../../../components/layout/AccessCard.tsx'
import { OutboundLink } from '../../../../components/ui/OutboundLink.tsx'
import { PRODUCT_SITE } from '../../../../config.ts'
import { useAuth } from '../../../../context/AuthContext.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { AccessFooter } from './AccessFooter.tsx'
import type { GateCardProps } from './gateCardProps.ts'
import { RequestAccessForm } from './RequestAccessForm.tsx'
import { VerifyEmailCard } from './VerifyEmailCard.tsx'

interface AccessGateProps extends GateCardProps {
  reason: AccessGateReason
}

/**
 * The `Record` type makes a reason without a card a type error. The last two cards can be named
 * before they are declared, because function declarations are hoisted.
 */
const CARDS: Record<AccessGateReason, ComponentType<GateCardProps>> = {
  verify_email: VerifyEmailCard,
  request: RequestAccessForm,
  pending: PendingCard,
  rejected: RejectedCard,
}

export function AccessGate({ reason, notice }: AccessGateProps) {
  const Card = CARDS[reason]
  return <Card notice={notice} />
}

function PendingCard({ notice }: GateCardProps) {
  const { t } = useT()
  const { user } = useAuth()
  return (
    <AccessCard title={t('access.pending.title')} notice={notice}>
      <p>{t('access.pending.text', { email: user?.email })}</p>
      <p>
        <OutboundLink href={PRODUCT_SITE}>{t('access.pending.site')}</OutboundLink>
      </p>
      <AccessFooter />
    </AccessCard>
  )
}

/**
 * Offers no way to ask again, only the account links in the footer.
 */
function RejectedCard({ notice }: GateCardProps) {
  const { t } = useT()
  return (
    <AccessCard title={t('access.rejected.title')} notice={notice}>
      <p>{t('access.rejected.text')}</p>
      <AccessFooter />
    </AccessCard>
  )
}
