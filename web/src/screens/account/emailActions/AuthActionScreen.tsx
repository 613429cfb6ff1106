import { Link, useLocation } from 'react-router'
import { AccessCard } from '../../../components/layout/AccessCard.tsx'
import { useT } from '../../../i18n/useT.ts'
import { parseAuthAction } from './parseAuthAction.ts'

/**
 * The target of the auth service's own e-mail links. These links do nothing, because the product sends links of its
 * own.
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
