/*
 * Takes the place of a record that cannot be shown: it gives the reason, a way to the list and, if
 * the caller passes `onRetry`, another try.
 */
import { Link } from 'react-router'
import { useT } from '../../i18n/useT.ts'
import { EmptyState } from '../ui/EmptyState.tsx'

interface RecordMissingProps {
  reason: string
  list: { path: string; label: string }
  onRetry?: () => void
}

/**
 * `replace` swaps this address for the list in the history, so Back does not return here.
 */
export function RecordMissing({ reason, list, onRetry }: RecordMissingProps) {
  const { t } = useT()
  return (
    <EmptyState
      title={reason}
      action={
        <div className="bm-row">
          {onRetry && (
            <button type="button" className="bm-btn bm-btn-primary" onClick={onRetry}>
              {t('common.tryAgain')}
            </button>
          )}
          <Link className="bm-btn bm-btn-secondary" to={list.path} replace>
            {list.label}
          </Link>
        </div>
      }
    />
  )
}
