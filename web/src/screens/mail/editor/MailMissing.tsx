import { Link } from 'react-router'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { useT } from '../../../i18n/useT.ts'

interface MailMissingProps {
  wsId: string
  reason: string
  /** Where another try may help. */
  onRetry?: () => void
}

/** In place of an e-mail that can't be shown. */
export function MailMissing({ wsId, reason, onRetry }: MailMissingProps) {
  const { t } = useT()
  return (
    <EmptyState
      title={reason}
      action={
        <div className="bm-row">
          {onRetry && (
            <button type="button" className="bm-btn bm-btn-primary" onClick={onRetry}>
              {t('app.unreachableReload')}
            </button>
          )}
          <Link className="bm-btn bm-btn-secondary" to={`/w/${wsId}/mail`} replace>
            {t('mail.editor.back')}
          </Link>
        </div>
      }
    />
  )
}
