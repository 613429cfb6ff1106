import { buildImport } from '../../../../shared/inbox/contactImport/buildImport.ts'
import { checkMapping } from '../../../../shared/inbox/contactImport/columnMapping.ts'
import {
  type ImportSourceName,
  parseImportCounts,
  type SpotRow,
} from '../../../../shared/inbox/contactImport/contactImport.ts'
import { findSizeProblem } from '../../../../shared/inbox/contactImport/findFileProblem.ts'
import type { WholeFileStatus } from '../../../../shared/inbox/contactImport/importStatus.ts'
import { fieldOfTarget } from '../../../../shared/inbox/contactImport/importTargets.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { type Call, refuseWith } from '../../call.ts'
import { createTagFinder } from './createTagFinder.ts'
import { findImportedPerson, getListTime } from './findImportedPerson.ts'
import { findNoConsentReason, listPreviewCounters } from './findNoConsentReason.ts'
import { type ColumnField, resolveColumnFields } from './importFields.ts'
import { rowsPathOf } from './importRecord.ts'
import { readImportFile } from './readImportFile.ts'
import { REFUSALS } from './refusals.ts'
import { requireValidFile } from './requireValidFile.ts'

const MAPPING_PROBLEMS = ['no_email', 'two_email', 'twice', 'sensitive'] as const

/** With more new tags than this, the import is refused: a column of notes was probably mapped to tags. */
const MAX_NEW_TAGS = 300

/** The owner is asked how some of the people without a sign-up date signed up: at most this many. */
const SPOT_CHECK_SIZE = 5

interface CheckOptions {
  source: ImportSourceName
  mapping: string[]
  wholeFile: WholeFileStatus
}

/** Stored with the check, so that the import reads the file's rows in the same way. */
export interface CheckedMapping extends Omit<CheckOptions, 'source'> {
  platform: string | null
  fields: ColumnField[]
}

export function checkImport(call: Call, path: string, options: CheckOptions) {
  const { mapping, wholeFile } = options
  const bytes = readUpload(call, path)
  const workspace = workspaceOf(path)
  const now = call.clock.now()
  const listTime = getListTime(call.records.readOrEmpty('imports', path))
  const { headers, rows, total, platform, problem, sha256 } = readImportFile(bytes)
  requireValidFile(call, problem)
  if (mapping.length !== headers.length) refuseWith(call, REFUSALS, 'chooseAgain')
  const fields = resolveColumnFields(call.records, workspace, headers, mapping)
  requireValidMapping(call, headers, mapping, fields.length)

  const counts = parseImportCounts({})
  const undated: SpotRow[] = []
  const newTags: Write[] = []
  const findOrCreateTags = createTagFinder(call.records, workspace, '', new Date(now))
  // The owner says only after this check when the list was last emailed. `never` is the worst case: everybody with an
  // old sign-up counts as too old.
  const source = { ...options, headers, rows, platform, lastEmailed: 'never', now }
  for (const row of buildImport(source).rows) {
    const known = row.skip === null && findImportedPerson(call, workspace, row, listTime)
    const reason = known ? findNoConsentReason(row, known) : (row.skip ?? undefined)
    for (const name of listPreviewCounters(row, reason)) counts[name]++
    if (!known) continue
    findOrCreateTags(row.tags, newTags)
    if (newTags.length > MAX_NEW_TAGS) refuseWith(call, REFUSALS, 'newTags', { n: MAX_NEW_TAGS })
    counts.valid++
    if (known.contacts.length > 0) counts.existing++
    if (reason === 'no_signup_date') undated.push({ row: row.i, email: row.email })
  }
  return {
    counts,
    spotCheck: { rows: pickSpotRows(undated) },
    rows: total,
    sha256,
    plan: { mapping, wholeFile, platform, fields } satisfies CheckedMapping,
    checkedAt: new Date(now),
  }
}

function readUpload(call: Call, path: string): Uint8Array {
  const file = call.files.get(rowsPathOf(path))
  if (!file) refuseWith(call, REFUSALS, 'fileMissing')
  requireValidFile(call, findSizeProblem(file.size))
  return call.files.read(file.path)
}

function requireValidMapping(
  call: Call,
  headers: readonly string[],
  mapping: readonly string[],
  fieldCount: number,
): void {
  const [code = ''] = checkMapping(headers, mapping)?.split(':') ?? []
  // A column may be mapped to a contact field that was deleted meanwhile. Then there are fewer fields than targets.
  const fieldTargets = mapping.filter((target) => target === 'new' || fieldOfTarget(target) !== undefined)
  if (!code && fieldTargets.length === fieldCount) return
  refuseWith(call, REFUSALS, parseOption(code, MAPPING_PROBLEMS) ?? 'chooseAgain')
}

/**
 * Picks rows at regular distances. Random rows would change when the same list is checked again, and the owner's
 * answers would no longer fit.
 */
function pickSpotRows(rows: readonly SpotRow[]): SpotRow[] {
  const count = Math.min(rows.length, SPOT_CHECK_SIZE)
  return Array.from(
    { length: count },
    (_, index) => rows[Math.floor((index * rows.length) / count)] as SpotRow,
  )
}
