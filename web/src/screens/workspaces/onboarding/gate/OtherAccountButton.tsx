import { useSignOut } from '../../../../components/layout/useSignOut.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { useT } from '../../../../i18n/useT.ts'

export function OtherAccountButton() {
  const { t } = useT()
  const signOut = useSignOut()
  return (
    <BusyButton className="bm-btn bm-btn-ghost bm-btn-small" onClick={signOut}>
      {t('access.otherAccount')}
    </BusyButton>
  )
}
