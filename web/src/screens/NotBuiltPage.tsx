import { Link } from 'react-router'
import { AccessCard } from '../components/layout/AccessCard.tsx'
import type { MessageKey } from '../i18n/messages.ts'
import { useT } from '../i18n/useT.ts'

interface NotBuiltPageProps {
  title: MessageKey
}

/** The same for a screen outside a workspace. */
export function NotBuiltPage({ title }: NotBuiltPageProps) {
  const { t } = useT()
  return (
    <AccessCard title={t(title)}>
      <p className="bm-secondary">{t('notBuilt.text')}</p>
      <Link className="bm-btn bm-btn-secondary" to="/">
        {t('common.back')}
      </Link>
    </AccessCard>
  )
}
