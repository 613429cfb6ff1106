import { Link, useLocation } from 'react-router'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { useT } from '../../../i18n/useT.ts'
import { parseAuthAction } from './parseAuthAction.ts'

/**
 * Opened by links in the sign-in service's own e-mails, such as the one for a new password. Brindlemark does not use
 * those, but sends its own e-mails with links to other screens. So this screen only says that nothing has changed, and
 * leads to the sign-in.
 */
export function AuthActionScreen() {
  const { t } = useT()
  const kind = parseAuthAction(useLocation().search)
  return (
    <AccessCard title={t(`authAction.${kind}Title`)}>
      <p>{t(`authAction.${kind}Text`)}</p>
      <p className="bm-secondary">{t('authAction.nothingChanged')}</p>
      <Link className="bm-btn bm-btn-primary" to="/login">
        {t('authAction.signIn')}
      </Link>
    </AccessCard>
  )
}
