/*
 * Moves a contact import through its statuses on behalf of the client. The start creates a record
 * in `upload` and returns the path for the file, the preview checks that file and makes the import
 * a `draft`, and the submission stores the owner's answers and queues it. The stored status
 * decides which step is possible, and `requireStatus` refuses the others with a reason.
 */
import {
  API_SOURCES,
  type ContactImport,
  type ImportStatus,
} from '../../../../shared/inbox/contactImport/contactImport.ts'
import { findSizeProblem } from '../../../../shared/inbox/contactImport/findFileProblem.ts'
import { listSpotRowsToAsk, readImportBasis } from '../../../../shared/inbox/contactImport/importBasis.ts'
import type { InboxOperations } from '../../../../shared/inbox/operations.ts'
import { parseDate, parseOption } from '../../../../shared/stored.ts'
import { newId } from '../../../documents/records.ts'
import { type Call, type OperationsOf, refuseWith, requireOwner } from '../../call.ts'
import { checkImport } from './checkImport.ts'
import {
  buildImportRecord,
  endImport,
  importPathOf,
  requireImport,
  requireImporter,
  rowsPathOf,
} from './importRecord.ts'
import { REFUSALS } from './refusals.ts'
import { requireValidFile } from './requireValidFile.ts'
import { buildSignupExplanations } from './signupRecords.ts'
import { mapToolColumns } from './tools/toolColumns.ts'

/**
 * `startContactImport` is for files. The other operations also serve imports from other e-mail tools, which
 * `apiImports` starts.
 */
export const fileImports = {
  startContactImport(call) {
    const { workspace, uid } = requireImporter(call)
    // This is the size that the client states. `checkImport` tests the size of the stored file
    // again.
    requireValidFile(call, findSizeProblem(call.argument.size))
    const importId = newId()
    const importPath = importPathOf(workspace, importId)
    call.records.set(importPath, {
      ...buildImportRecord(call, 'csv', uid),
      status: 'upload',
      fileName: call.argument.fileName,
      rows: call.argument.rows,
      savedAt: parseDate(call.argument.savedAt),
    })
    return { importId, path: rowsPathOf(importPath) }
  },

  previewContactImport(call) {
    const { path, stored } = requireImport(call)
    const tool = parseOption(stored.source, API_SOURCES)
    const { mapping, wholeFile } = call.argument
    requireStatus(call, path, CHECKABLE_STATUSES)
    // A refusal in here leaves the record untouched. A draft can also be checked again, and the
    // new check then replaces the old one.
    const check = checkImport(call, path, {
      source: tool ?? 'csv',
      // Another e-mail tool's own columns say who may get e-mails. The client can't override them.
      mapping: tool ? mapToolColumns(tool, mapping) : mapping,
      wholeFile: tool ? 'columns' : wholeFile,
    })
    call.records.merge(path, { ...check, status: 'draft' })
    const { counts, spotCheck, plan } = check
    return { counts, spotCheck: spotCheck.rows, wholeFile: plan.wholeFile }
  },

  submitContactImport(call) {
    const { workspace, path, uid } = requireImport(call, requireOwner)
    const { status, counts, spotCheck, checkedAt } = readImport(call, path)
    // The import was already submitted, for example by a request whose answer was lost.
    if (status && SUBMITTED_STATUSES.includes(status)) return
    requireStatus(call, path, ['draft'])
    const file = call.files.get(rowsPathOf(path))
    // The counts hold for the file that was checked. If it was stored again after that, even with
    // the same content, the owner needs a new check.
    if (!file || !counts || !checkedAt || file.createdAt > checkedAt) {
      refuseWith(call, REFUSALS, 'fileChanged')
    }
    const spotRows = listSpotRowsToAsk(counts, spotCheck.rows)
    const answers = readImportBasis(call.argument, spotRows)
    // A string is the name of a refusal, not a set of answers.
    if (typeof answers === 'string') refuseWith(call, REFUSALS, answers)
    call.records.merge(path, {
      ...answers,
      records: buildSignupExplanations(workspace, answers, spotRows),
      attestedBy: uid,
      attestedAt: new Date(call.clock.now()),
      status: 'queued',
      cursor: 0,
      review: { decision: 'waiting' },
    })
  },

  cancelContactImport(call) {
    const { path, uid } = requireImport(call)
    const { status } = readImport(call, path)
    // An import that has already ended this way needs nothing more, so a repeated request
    // succeeds.
    if (status === 'cancelled' || status === 'expired') return
    // From `queued` on, an import can't be cancelled.
    requireStatus(call, path, ['fetching', ...CHECKABLE_STATUSES])
    endImport(call, path, { status: 'cancelled', cancelledBy: uid })
  },
} satisfies Partial<OperationsOf<InboxOperations>>

const CHECKABLE_STATUSES: ImportStatus[] = ['upload', 'draft']
/**
 * `failed` is not in this list, so submitting a failed import again is refused as `ended` and not
 * silently accepted.
 */
const SUBMITTED_STATUSES: ImportStatus[] = ['queued', 'writing', 'done', 'partial']

const readImport = ({ records }: Call, path: string): ContactImport => records.readOrEmpty('imports', path)

/**
 * The last refusal covers what remains: an import that failed, was cancelled or expired, or has no
 * status.
 */
function requireStatus(call: Call, path: string, allowed: readonly ImportStatus[]): void {
  const { status } = readImport(call, path)
  if (status && allowed.includes(status)) return
  if (status === 'upload') refuseWith(call, REFUSALS, 'unchecked')
  if (status === 'fetching') refuseWith(call, REFUSALS, 'fetching')
  if (status && SUBMITTED_STATUSES.includes(status)) refuseWith(call, REFUSALS, 'submitted')
  refuseWith(call, REFUSALS, 'ended')
}
