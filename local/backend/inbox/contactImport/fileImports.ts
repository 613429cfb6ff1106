import {
  API_SOURCES,
  type ContactImport,
  type ImportStatus,
} from '../../../../shared/inbox/contactImport/contactImport.ts'
import { sizeProblemOf } from '../../../../shared/inbox/contactImport/fileProblem.ts'
import {
  askedSpotRows,
  type MissingAnswer,
  readImportBasis,
} from '../../../../shared/inbox/contactImport/importBasis.ts'
import { WHOLE_FILE_STATUSES } from '../../../../shared/inbox/contactImport/importStatus.ts'
import { itemsOf, numberOf, oneOf, textsOf, timeOf } from '../../../../shared/stored.ts'
import { newId } from '../../../documents/records.ts'
import { type Call, givenText, type Operations, refuse, requireOwner } from '../../call.ts'
import { checkImport } from './checkImport.ts'
import {
  endImport,
  importPathOf,
  newImport,
  requireImport,
  requireImporter,
  rowsPathOf,
} from './importRecord.ts'
import { inTurn } from './inTurn.ts'
import { refuseFile } from './refuseFile.ts'
import { signupRecords } from './signupRecords.ts'
import { toolMapping } from './tools/toolColumns.ts'

/** Bringing contacts along: what a file needs, and what comes after it for every source. */
export const fileImports: Operations = {
  startContactImport(call) {
    const { workspace, uid } = requireImporter(call)
    refuseFile(sizeProblemOf(numberOf(call.argument.size) ?? 0))
    const importId = newId()
    const importPath = importPathOf(workspace, importId)
    call.records.set(importPath, {
      ...newImport(call, 'csv', uid),
      status: 'upload',
      fileName: givenText(call, 'fileName'),
      rows: numberOf(call.argument.rows),
      savedAt: timeOf(call.argument.savedAt),
    })
    return { importId, path: rowsPathOf(importPath) }
  },

  async previewContactImport(call) {
    const { workspace, path, stored } = requireImport(call)
    const tool = oneOf(stored.source, API_SOURCES)
    const mapping = textsOf(call.argument.mapping)
    return await inTurn(workspace, async () => {
      refuseUnless(call, path, CHECKABLE)
      const check = await checkImport(call, path, {
        source: tool ?? 'csv',
        // Another tool's own columns say how everybody stands, whatever a client makes of them.
        mapping: tool ? toolMapping(tool, mapping) : mapping,
        wholeFile: (!tool && oneOf(call.argument.wholeFile, WHOLE_FILE_STATUSES)) || 'columns',
        answered: itemsOf(call.argument.answered, numberOf),
      })
      // Meanwhile somebody may have cancelled it.
      refuseUnless(call, path, CHECKABLE)
      call.records.merge(path, { ...check, status: 'draft' })
      const { counts, spotCheck, plan, checkedAt } = check
      return {
        counts,
        spotCheck: spotCheck.rows,
        wholeFile: plan.wholeFile,
        checkedAt: checkedAt.getTime(),
      }
    })
  },

  submitContactImport(call) {
    const { workspace, path, uid } = requireImport(call, requireOwner)
    const { status, counts, spotCheck, checkedAt } = currentImport(call, path)
    // The first try came through, and only its answer was lost.
    if (status && SUBMITTED.includes(status)) return
    refuseUnless(call, path, ['draft'])
    const file = call.files.get(rowsPathOf(path))
    if (!file || !counts || !checkedAt || file.createdAt > checkedAt) {
      refuse('The file has changed since you checked it. Check it again.')
    }
    // Older clients do not say which check their owner has seen.
    if ((numberOf(call.argument.checkedAt) ?? checkedAt.getTime()) !== checkedAt.getTime()) {
      refuse('The columns were checked again meanwhile. Look at the new result before you confirm it.')
    }
    const asked = askedSpotRows(counts, spotCheck.rows)
    const answers = readImportBasis(call.argument, asked, counts)
    if (typeof answers === 'string') refuse(MISSING_ANSWERS[answers])
    call.records.merge(path, {
      ...answers,
      records: signupRecords(workspace, answers, asked),
      attestedBy: uid,
      attestedAt: new Date(call.clock.now()),
      status: 'queued',
      cursor: 0,
      review: { decision: 'waiting' },
    })
  },

  cancelContactImport(call) {
    const { path, uid } = requireImport(call)
    const { status } = currentImport(call, path)
    if (status === 'cancelled' || status === 'expired') return
    refuseUnless(call, path, ['fetching', ...CHECKABLE])
    endImport(call, path, { status: 'cancelled', cancelledBy: uid })
  },
}

const CHECKABLE: ImportStatus[] = ['upload', 'draft']
const SUBMITTED: ImportStatus[] = ['queued', 'writing', 'done', 'partial']

const MISSING_ANSWERS: Record<MissingAnswer, string> = {
  how: 'Say how these people agreed to get your emails.',
  howText: 'Tell us in a few words how these people agreed to get your emails.',
  lastEmailed: 'Say when you last emailed this list.',
  spot: 'Some people have no sign-up date. Show how they signed up, or leave them out of your emails.',
  records: 'Write a few words for each person about how they signed up, or leave them out of your emails.',
  tags: 'Use 3 tags at most.',
  tagLength: 'A tag can have 40 characters at most.',
  attested: 'Confirm that these people agreed to get your emails.',
}

const currentImport = ({ records }: Call, path: string): ContactImport => records.readOrEmpty('imports', path)

function refuseUnless(call: Call, path: string, wanted: readonly ImportStatus[]): void {
  const { status } = currentImport(call, path)
  if (status && wanted.includes(status)) return
  if (status === 'upload') refuse('Check the file against your contacts first.')
  if (status === 'fetching') refuse('Your contacts are still on their way. Wait a moment.')
  if (status && SUBMITTED.includes(status)) refuse('These contacts are already being imported.')
  refuse('This import has ended. Start again.')
}
