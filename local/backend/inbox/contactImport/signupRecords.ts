import type { SpotRow } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportBasis } from '../../../../shared/inbox/contactImport/importBasis.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { toList, toRecord } from '../../../../shared/stored.ts'
import { type DocumentFilter, mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { addressConsentPath } from '../addressConsent.ts'

/**
 * In the spot check of an import, the owner explains how a few people signed up. Each explanation gets a `note`: the
 * path of the person's consent. `buildSignupRecordDeletion` finds the explanation by it.
 */
export const buildSignupExplanations = (
  workspace: string,
  { records }: ImportBasis,
  spotRows: readonly SpotRow[],
): (ImportBasis['records'][number] & { note: string })[] =>
  records.map((record) => {
    const { email } = spotRows.find(({ row }) => row === record.row) ?? {}
    return { ...record, note: addressConsentPath(workspace, email ?? '') }
  })

/**
 * Deletes the owner's explanation of how this person signed up. Its `row` stays, because a running import checks
 * whether the owner has explained any rows.
 */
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
