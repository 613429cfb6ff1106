/*
 * Lists a workspace's contact imports, each with a line on its source, size and decision, and with
 * the consent answers if it came with `csv` data. Imports that have finished and are still
 * undecided get buttons to approve or refuse them.
 */
import type { MailReviewImport } from '../../../../../shared/admin/mailReview.ts'
import { adminDecideImport } from '../../../data/admin/operations.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { formatNumber } from '../format.ts'
import { csvConsentLines, importSourceLabel } from '../itemText.ts'
import { ApproveRejectButtons, type ReviewEvents } from './ReviewButton.tsx'

interface ReviewedImportsProps extends ReviewEvents {
  wsId: string
  imports: MailReviewImport[]
}

/**
 * `wsId` is sent with the import's own id in the decision, and the events go on to the buttons.
 */
export function ReviewedImports({ wsId, imports, ...events }: ReviewedImportsProps) {
  const { t } = useT()
  return (
    <>
      <h3>{t('mail.review.imports')}</h3>
      <ul className="bm-review-list">
        {imports.map(({ id, listName, from, counts, decision, gate, status, csv }) => {
          // Both conditions must hold. A 'partial' import without a decision can be decided, while
          // a 'done' one that has a decision is shown as text alone.
          const canDecide = !decision && (status === 'done' || status === 'partial')
          // The list name falls back to the source and then to the id, so an unnamed import from
          // 'csv' reads 'csv (CSV file)' in English. `??` keeps a subscribed count of 0 and uses
          // the total just when that count is missing. An import without a decision gets the text
          // for 'waiting'.
          return (
            <li key={id}>
              <div>
                <p>
                  {t('mail.review.importLine', {
                    list: `${listName || from || id} (${importSourceLabel(t, from)})`,
                    n: formatNumber(counts?.subscribed ?? counts?.total),
                    decision: knownText(t, `mail.review.decision.${decision ?? 'waiting'}`, decision ?? ''),
                    gate: gate ? knownText(t, `mail.review.gate.${gate}`, gate) : '',
                  })}
                </p>
                {csv && (
                  <ul className="bm-desk-points bm-small">
                    {csvConsentLines(t, csv).map((line, index) => (
                      // biome-ignore lint/suspicious/noArrayIndexKey: two lines may have the same text.
                      <li key={index}>{line}</li>
                    ))}
                  </ul>
                )}
              </div>
              {canDecide && (
                <ApproveRejectButtons
                  question={t('mail.review.confirmImport')}
                  rejectLabel={t('mail.review.refuse')}
                  decide={(approve) => adminDecideImport({ wsId, importId: id, approve })}
                  {...events}
                />
              )}
            </li>
          )
        })}
      </ul>
    </>
  )
}
