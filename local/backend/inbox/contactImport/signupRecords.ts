import type { SpotRow } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportBasis } from '../../../../shared/inbox/contactImport/importBasis.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { toList, toRecord } from '../../../../shared/stored.ts'
import { type IsWanted, mergeRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { addressConsentPath } from '../addressConsent.ts'

/**
 * The owner's explanations of how people signed up. `note` is the path of the address's consent record, whose id is a
 * hash, so that an explanation can be deleted with its contact without storing the address.
 */
export const signupRecords = (
  workspace: string,
  { records }: ImportBasis,
  asked: readonly SpotRow[],
): (ImportBasis['records'][number] & { note: string })[] =>
  records.map((record) => {
    const { email } = asked.find(({ row }) => row === record.row) ?? {}
    return { ...record, note: addressConsentPath(workspace, email ?? '') }
  })

/**
 * Builds the writes that delete the explanation about a person, for when their contact is deleted. Its `row` stays,
 * because an import that is still being written checks whether there were explanations.
 */
export function deleteSignupRecordWrites(
  { records }: RecordServices,
  workspace: string,
  email: string,
): Write[] {
  const note = addressConsentPath(workspace, email)
  const hasWords: IsWanted = (_id, { records: written }) => written?.arrayValue?.values?.length
  return records.list(collectionPath(workspace, 'imports'), hasWords).flatMap((stored) => {
    const written = toList(stored.records).map(toRecord)
    if (!written.some((one) => one.note === note)) return []
    const left = written.map((one) => (one.note === note ? { row: one.row } : one))
    return mergeRecord(recordPath(workspace, 'imports', stored.id), { records: left })
  })
}
