/*
 * Offers the ways out for a user without a workspace: their account page, or signing out to use
 * another account.
 */
import { CircleUserRound } from 'lucide-react'
import { Link } from 'react-router'
import { useT } from '../../../../i18n/useT.ts'
import { OtherAccountButton } from './OtherAccountButton.tsx'

export function AccessFooter() {
  const { t } = useT()
  return (
    <footer className="bm-row">
      <Link className="bm-btn bm-btn-ghost bm-btn-small" to="/account">
        <CircleUserRound size={16} aria-hidden />
        {t('nav.account')}
      </Link>
      <OtherAccountButton />
    </footer>
  )
}
