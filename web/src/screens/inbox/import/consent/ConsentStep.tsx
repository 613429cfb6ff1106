/*
 * Tells how many valid contacts the check found, in the wording for the import's source.
 */
import type {
  ImportPreviewCounts,
  ImportSourceName,
  SpotRow,
} from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportBasis } from '../../../../../../shared/inbox/contactImport/importBasis.ts'
import { useT } from '../../../../i18n/useT.ts'
import { sourceT } from '../sourceT.ts'

export interface ConsentStepProps {
  wsId: string
  source: ImportSourceName
  counts: ImportPreviewCounts
  spotRows: readonly SpotRow[]
  isOwner: boolean
  onSubmit: (basis: ImportBasis) => Promise<void>
  onError: (error: unknown) => void
}

/** What the check found, and how these people agreed to get e-mails. */
export function ConsentStep({ source, counts }: ConsentStepProps) {
  const { t } = useT()
  // The count goes in twice: as `n` it is the number in the text, and as the last argument it
  // picks the wording, so 1 leads to 'import.found.title.one'.
  return <p>{sourceT(t, source)('import.found.title', { n: counts.valid }, counts.valid)}</p>
}
