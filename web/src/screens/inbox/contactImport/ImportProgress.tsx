/*
 * Turns the import's cursor into a progress bar and a matching sentence.
 */
import type { ContactImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { useT } from '../../../i18n/useT.ts'
import { sourceT } from './sourceT.ts'

export function ImportProgress({ imp: { source, cursor = 0, rows = 0 } }: { imp: ContactImport }) {
  const { t } = useT()
  // A cursor of 120 with 100 rows counts as 100. With 0 rows, `max` becomes 1, as it must be
  // positive.
  const done = Math.min(cursor, rows)
  const text = sourceT(t, source)('import.progress', { done, total: rows }, rows)
  return (
    <>
      <p>{text}</p>
      <progress max={rows || 1} value={done} aria-label={text} />
      <p className="bm-secondary">{t('import.progressHint')}</p>
    </>
  )
}
