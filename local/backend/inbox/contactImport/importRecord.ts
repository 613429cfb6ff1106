import type { ContactImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import type { RecordData } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { standingOf } from '../../../standing.ts'
import { StatusError } from '../../../status.ts'
import { type Call, givenId, refuse, requireEditor } from '../../call.ts'
import { forgetKey } from './apiKeys.ts'

/** Where the rows of an import lie until it ends: the file that was uploaded, or what another tool gave. */
export const rowsPathOf = (importPath: string): string => `${importPath}/contacts.csv`

export const importPathOf = (workspace: string, importId: string): string =>
  pathIn(workspace, 'imports', importId)

/** Throws unless the caller may bring contacts into the workspace. */
export function requireImporter(call: Call, requireRole = requireEditor) {
  const { workspace, caller } = requireRole(call)
  if (!standingOf(call.records, workspace).hasEmail) refuse('Email is not switched on for this workspace.')
  return { workspace, uid: caller.uid }
}

/** Throws unless the caller may act on the import that the call names, and it exists. */
export function requireImport(call: Call, requireRole = requireEditor) {
  const { workspace, uid } = requireImporter(call, requireRole)
  const path = importPathOf(workspace, givenId(call, 'importId'))
  const stored = call.records.get(path)
  if (!stored?.source) throw new StatusError('NOT_FOUND', 'This import does not exist anymore. Start again.')
  return { workspace, uid, path, stored }
}

/** What every import begins with. Others' imports lie in the same collection, and name no `source`. */
export const newImport = (
  { clock }: Services,
  source: ContactImport['source'],
  startedBy: string,
): RecordData => ({ source, from: source, startedBy, startedAt: new Date(clock.now()) })

/** Ends an import, whose people and key then need not be here any longer. Its workspace may be gone already. */
export function endImport({ records, files, clock }: Services, path: string, outcome: RecordData): void {
  if (records.get(path)) {
    records.merge(path, { ...outcome, spotCheck: { rows: [] }, endedAt: new Date(clock.now()) })
  }
  files.remove(rowsPathOf(path))
  forgetKey(path)
}
