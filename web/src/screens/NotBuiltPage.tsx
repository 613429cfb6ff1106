/*
 * Renders a titled card with a fixed notice and a link to the root path as the way back. The title
 * arrives as a message key and is translated here.
 */
import { Link } from 'react-router'
import { AccessCard } from '../components/layout/AccessCard.tsx'
import type { MessageKey } from '../i18n/messages.ts'
import { useT } from '../i18n/useT.ts'

interface NotBuiltPageProps {
  title: MessageKey
}

/** In place of a screen that is still to come. */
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
