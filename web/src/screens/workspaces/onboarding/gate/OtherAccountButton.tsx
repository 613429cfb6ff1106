/*
 * Shows a button that signs the user out, so that they can continue with a different account.
 */
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { useAuth } from '../../../../context/AuthContext.tsx'
import { useT } from '../../../../i18n/useT.ts'

export function OtherAccountButton() {
  const { t } = useT()
  const { signOut } = useAuth()
  return (
    <BusyButton className="bm-btn bm-btn-ghost bm-btn-small" onClick={signOut}>
      {t('access.otherAccount')}
    </BusyButton>
  )
}
