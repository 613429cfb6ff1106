import { useSignOut } from '../../../../components/layout/useSignOut.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { useT } from '../../../../i18n/useT.ts'

/** Signs out. An invitation in the URL stays there for the account that signs in next. */
export function OtherAccountButton() {
  const { t } = useT()
  const signOut = useSignOut()
  return (
    <BusyButton className="bm-btn bm-btn-ghost bm-btn-small" onClick={signOut}>
      {t('access.otherAccount')}
    </BusyButton>
  )
}
