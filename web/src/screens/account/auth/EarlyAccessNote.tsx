/*
 * Shows the early access note, with an extra line for referred people. A valid code in the URL is
 * enough for that, and so is a referral stored earlier.
 */
import { useSearchParams } from 'react-router'
import { isReferralCode } from '../../../../../shared/account/referralCode.ts'
import { storedReferral } from '../../../context/referral.ts'
import { useT } from '../../../i18n/useT.ts'

export function EarlyAccessNote() {
  const { t } = useT()
  const [query] = useSearchParams()
  const code = query.get('ref') ?? ''

  return (
    <div className="bm-badge bm-badge-accent bm-message bm-stack">
      <p>{t('auth.earlyAccess')}</p>
      {(isReferralCode(code) || storedReferral()) && <p>{t('auth.referred')}</p>}
    </div>
  )
}
