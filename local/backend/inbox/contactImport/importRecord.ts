import type { InWorkspace } from '../../../../shared/arguments.ts'
import type { ContactImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportRef } from '../../../../shared/inbox/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import type { RecordData } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { StatusError } from '../../../status.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { type Call, refusalText, refuseWith, requireEditor } from '../../call.ts'
import { deleteKey } from './apiKeys.ts'
import { REFUSALS } from './refusals.ts'

/**
 * Path of the uploaded file, or of the contacts fetched from another tool as CSV. The file is deleted when the import
 * ends.
 */
export const rowsPathOf = (importPath: string): string => `${importPath}/contacts.csv`

export const importPathOf = (workspace: string, importId: string): string =>
  recordPath(workspace, 'imports', importId)

export function requireImporter(call: Call<InWorkspace>, requireRole = requireEditor) {
  const { workspace, caller } = requireRole(call)
  if (!getWorkspaceFlags(call.records, workspace).hasEmail) refuseWith(call, REFUSALS, 'noEmail')
  return { workspace, uid: caller.uid }
}

export function requireImport(call: Call<ImportRef>, requireRole = requireEditor) {
  const { workspace, uid } = requireImporter(call, requireRole)
  const path = importPathOf(workspace, call.argument.importId)
  const stored = call.records.read('imports', path)
  if (!stored?.source) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'gone'))
  return { workspace, uid, path, stored }
}

/**
 * `source` and `from` have the same value here. Mailchimp imports have only `from`, so `requireImport` doesn't find
 * them.
 */
export const buildImportRecord = (
  { clock }: Services,
  source: ContactImport['source'],
  startedBy: string,
): RecordData => ({ source, from: source, startedBy, startedAt: new Date(clock.now()) })

export function endImport({ records, files, clock }: Services, path: string, outcome: RecordData): void {
  // The record is already gone if its workspace was deleted during the import.
  if (records.get(path)) {
    // Empty the rows of the spot check, because they contain e-mail addresses.
    records.merge(path, { ...outcome, spotCheck: { rows: [] }, endedAt: new Date(clock.now()) })
  }
  files.remove(rowsPathOf(path))
  deleteKey(path)
}
