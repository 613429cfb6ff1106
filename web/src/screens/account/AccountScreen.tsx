/*
 * Arranges the account cards in two columns under one header, either inside a workspace or as a
 * page of its own. The cards get no props from here, so the screen needs the user only for the
 * email in the header. The standalone form adds a top bar and leaves out the referral card.
 */
import '../../i18n/academyTexts.ts'
import { ArrowLeft, LogOut } from 'lucide-react'
import { Link } from 'react-router'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { AccountDangerZone } from './AccountDangerZone.tsx'
import { AcademyCard } from './academy/AcademyCard.tsx'
import { EmailPrefsCard } from './EmailPrefsCard.tsx'
import { PasswordCard } from './PasswordCard.tsx'
import { ProfileCard } from './ProfileCard.tsx'
import { ReferralCard } from './ReferralCard.tsx'
import { ThemeCard } from './ThemeCard.tsx'
import './AccountScreen.css'

interface AccountScreenProps {
  /** For use outside a workspace. */
  standalone?: boolean
}

export function AccountScreen({ standalone = false }: AccountScreenProps) {
  const { t } = useT()
  const { user } = useAuth()
  // Built before the layout is chosen, so that both forms share the same cards and a new card has
  // to be added in one place only.
  const content = (
    <>
      <PageHeader title={t('account.title')} subtitle={user?.email} help="account" />
      <div className="bm-account-columns">
        <div>
          <ProfileCard />
          <PasswordCard />
          <EmailPrefsCard />
          <ThemeCard />
        </div>
        <div>
          {!standalone && <ReferralCard />}
          <AcademyCard />
          <AccountDangerZone />
        </div>
      </div>
    </>
  )
  if (!standalone) return content
  return (
    <main className="bm-account-alone">
      <TopBar />
      {content}
    </main>
  )
}

/**
 * Gives the standalone page its own way back and its own sign-out button. The form without
 * `standalone` returns before this bar is rendered.
 */
function TopBar() {
  const { t } = useT()
  const { signOut } = useAuth()
  return (
    <div className="bm-row bm-account-top">
      <Link className="bm-btn bm-btn-ghost" to="/">
        <ArrowLeft size={18} aria-hidden />
        {t('common.back')}
      </Link>
      <BusyButton className="bm-btn bm-btn-ghost" icon={<LogOut size={18} aria-hidden />} onClick={signOut}>
        {t('nav.signOut')}
      </BusyButton>
    </div>
  )
}
