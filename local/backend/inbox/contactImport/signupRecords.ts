import type { SpotRow } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportBasis } from '../../../../shared/inbox/contactImport/importBasis.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { toList, toRecord } from '../../../../shared/stored.ts'
import { type DocumentFilter, mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { addressConsentPath } from '../addressConsent.ts'

/** `buildSignupRecordDeletion` finds a record by its `note`. */
export const buildSignupRecords = (
  workspace: string,
  { records }: ImportBasis,
  spotRows: readonly SpotRow[],
): (ImportBasis['records'][number] & { note: string })[] =>
  records.map((record) => {
    const { email } = spotRows.find(({ row }) => row === record.row) ?? {}
    return { ...record, note: addressConsentPath(workspace, email ?? '') }
  })

/** Keeps each `row`, because an import that is still running checks whether there were explanations. */
export function buildSignupRecordDeletion(
  { records }: RecordServices,
  workspace: string,
  email: string,
): Write[] {
  const consentPath = addressConsentPath(workspace, email)
  const hasExplanations: DocumentFilter = (_id, { records: explanations }) =>
    explanations?.arrayValue?.values?.length
  return records.list(collectionPath(workspace, 'imports'), hasExplanations).flatMap((stored) => {
    const explanations = toList(stored.records).map(toRecord)
    if (!explanations.some((one) => one.note === consentPath)) return []
    const remaining = explanations.map((one) => (one.note === consentPath ? { row: one.row } : one))
    return mergeRecord(recordPath(workspace, 'imports', stored.id), { records: remaining })
  })
}
