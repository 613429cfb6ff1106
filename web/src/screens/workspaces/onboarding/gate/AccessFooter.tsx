import { CircleUserRound } from 'lucide-react'
import { Link } from 'react-router'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { useAuth } from '../../../../context/AuthContext.tsx'
import { useT } from '../../../../i18n/useT.ts'

export function AccessFooter() {
  const { t } = useT()
  const { signOut } = useAuth()
  return (
    <footer className="bm-row">
      <Link className="bm-btn bm-btn-ghost bm-btn-small" to="/account">
        <CircleUserRound size={16} aria-hidden />
        {t('nav.account')}
      </Link>
      <BusyButton className="bm-btn bm-btn-ghost bm-btn-small" onClick={signOut}>
        {t('access.otherAccount')}
      </BusyButton>
    </footer>
  )
}
