/*
 * Ends the navigation menu with small tools, the link to the member's account and the update
 * button. Academy and help lead out to the product's site, while the admin link stays in the app
 * and shows only for platform admins. `AccountLink` picks the name and the avatar's letter from
 * the signed-in user.
 */
import { CircleQuestionMark, GraduationCap, LogOut, ShieldCheck } from 'lucide-react'
import { Link } from 'react-router'
import { PRODUCT_SITE } from '../../config.ts'
import { useAuth } from '../../context/AuthContext.tsx'
import { useIsAdmin } from '../../data/admin/platformAdmins.ts'
import { useT } from '../../i18n/useT.ts'
import { confirmLeaving } from '../../services/leaving.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { OutboundLink } from '../ui/OutboundLink.tsx'
import { UpdateReadyButton } from './UpdateReadyButton.tsx'
import { VersionLine } from './VersionLine.tsx'
import { WhatsNewDialog } from './WhatsNewDialog.tsx'

/**
 * Shared by the links that show just an icon. Each of them needs a `title` for the mouse and a
 * visually hidden text for screen readers, as the icon itself is hidden from those.
 */
const TOOL = 'bm-btn bm-btn-ghost bm-btn-icon'

interface NavFootProps {
  wsId: string
}

export function NavFoot({ wsId }: NavFootProps) {
  const { t } = useT()
  const { signOut } = useAuth()
  // Only decides whether the link is visible. It doesn't guard the admin pages themselves.
  const isAdmin = useIsAdmin()
  return (
    <footer className="bm-nav-foot">
      <div className="bm-nav-tools">
        <WhatsNewDialog compact />
        <OutboundLink className={TOOL} href={`${PRODUCT_SITE}/academy`} title={t('nav.academy')}>
          <GraduationCap size={18} aria-hidden />
          <span className="bm-sr-only">{t('nav.academy')}</span>
        </OutboundLink>
        <OutboundLink className={TOOL} href={`${PRODUCT_SITE}/help`} title={t('nav.help')}>
          <CircleQuestionMark size={18} aria-hidden />
          <span className="bm-sr-only">{t('nav.help')}</span>
        </OutboundLink>
        {isAdmin && (
          <Link className={TOOL} to="/admin" title={t('admin.link')}>
            <ShieldCheck size={18} aria-hidden />
            <span className="bm-sr-only">{t('admin.link')}</span>
          </Link>
        )}
        <BusyButton
          className="bm-btn bm-btn-ghost bm-btn-small"
          icon={<LogOut size={16} aria-hidden />}
          onClick={async () => {
            // The question comes first because signing out can't be taken back from here. If the
            // member declines, nothing happens and they stay signed in.
            if (await confirmLeaving()) await signOut()
          }}
        >
          {t('nav.signOut')}
        </BusyButton>
      </div>
      <AccountLink wsId={wsId} />
      <UpdateReadyButton />
    </footer>
  )
}

function AccountLink({ wsId }: NavFootProps) {
  const { t } = useT()
  const { user } = useAuth()
  // `||` rather than `??`, so that an empty display name also falls back to the email address.
  // Without either, the avatar shows "?" and the label a general word for the account. The avatar
  // spreads the name into whole code points, so a name that starts with an emoji isn't cut in the
  // middle of a surrogate pair.
  const name = user?.displayName || user?.email
  return (
    <Link className="bm-account-link" to={`/w/${wsId}/account`}>
      <span className="bm-avatar" aria-hidden="true">
        {[...(name || '?')][0]?.toUpperCase()}
      </span>
      <span>
        <span className="bm-account-name">{name || t('nav.account')}</span>
        <VersionLine />
      </span>
    </Link>
  )
}
