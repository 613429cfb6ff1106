/*
 * Shows how an import has ended: either why it failed, or its numbers and the state of its review.
 * Status and numbers come with `imp`, but the skipped rows are loaded separately, so the panel
 * also has to cope with a list that is still loading or couldn't be loaded. That list decides
 * whether the skipped rows, a note that every row came in, or a retry is shown below. The links at
 * the end suggest the next step according to the status.
 */
import { Link } from 'react-router'
import type { ContactImport } from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import { RuvoFace } from '../../../../components/manager/RuvoFace.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import type { ImportRows } from '../../../../data/inbox/contactImport/importRows.ts'
import { useSkippedRows } from '../../../../data/inbox/contactImport/useSkippedRows.ts'
import { errorText } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { sourceT } from '../sourceT.ts'
import { ResultNumbers } from './ResultNumbers.tsx'
import { SkippedRows } from './SkippedRows.tsx'
import './ImportResultPanel.css'

interface ImportResultPanelProps {
  wsId: string
  imp: ContactImport
  /** All rows of the import. Missing after a reload of the page, for example. */
  rows?: ImportRows
  onAnother: () => void
  /**
   * Gets the errors of the skipped rows' section. An error from loading these rows is shown in the
   * panel itself.
   */
  onError: (error: unknown) => void
}

/**
 * `as const` keeps the exact tone names, which would otherwise widen to `string`.
 */
const REVIEW_TONES = { waiting: 'accent', approved: 'ok', rejected: 'warn' } as const

export function ImportResultPanel({ wsId, imp, rows, onAnother, onError }: ImportResultPanelProps) {
  const { t } = useT()
  const { answer: skippedRows, error, isLoading, tryAgain } = useSkippedRows(wsId, imp.id)
  const text = sourceT(t, imp.source)
  const { status, result, review } = imp
  // A `partial` import is neither failed nor done: it shows its numbers, but with an idle face and
  // a warning.
  const hasFailed = status === 'failed'
  const isDone = status === 'done'
  // While the skipped rows are loading or after an error, `skippedRows` is undefined and this is
  // false, so nothing is claimed too early. `dropped` must be 0 as well: 3 dropped rows with an
  // empty list don't count as complete.
  const isComplete = isDone && skippedRows?.length === 0 && result.dropped === 0

  // A failed import without an error code is explained as `stuck`. A load error is left out for a
  // failed import, where the reason for the failure matters more. The main button leads to the
  // contacts after a complete run, and otherwise to another import.
  return (
    <div className="bm-stack bm-import-result">
      {hasFailed ? (
        <Message tone="danger">
          <strong>{text('import.result.failed')}</strong>{' '}
          {text(`import.result.failedWhy.${imp.error ?? 'stuck'}`)}
        </Message>
      ) : (
        <>
          <div className="bm-row bm-import-done" role="status">
            <RuvoFace size={44} mood={isDone ? 'done' : 'idle'} animate />
            <h3>{text('import.result.title')}</h3>
          </div>
          {status === 'partial' && (
            <Message tone="danger">
              {text('import.result.partial', { n: result.failed }, result.failed)}
            </Message>
          )}
          <ResultNumbers result={result} text={text} />
          {result.brought > 0 && (
            <Message tone={REVIEW_TONES[review.decision]}>
              {text(`import.result.review.${review.decision}`)}
            </Message>
          )}
        </>
      )}
      {skippedRows && skippedRows.length > 0 && (
        <SkippedRows imp={imp} rows={rows} pairs={skippedRows} text={text} onError={onError} />
      )}
      {isComplete && <p className="bm-secondary">{text('import.result.none')}</p>}
      {error !== undefined && !hasFailed && (
        <section className="bm-stack bm-import-skipped">
          <h3>{text('import.result.why')}</h3>
          <Message tone="warn">{errorText(t, error)}</Message>
          <BusyButton busy={isLoading} onClick={tryAgain}>
            {t('common.tryAgain')}
          </BusyButton>
        </section>
      )}
      <div className="bm-row">
        <Link
          className={`bm-btn ${isDone ? 'bm-btn-primary' : 'bm-btn-secondary'}`}
          to={`/w/${wsId}/contacts`}
        >
          {text('import.result.seeContacts')}
        </Link>
        <button
          type="button"
          className={`bm-btn ${isDone ? 'bm-btn-secondary' : 'bm-btn-primary'}`}
          onClick={onAnother}
        >
          {text('import.result.another')}
        </button>
      </div>
    </div>
  )
}
