import { startOf } from '../../../../shared/cutText.ts'
import { meaningOf } from '../../../../shared/inbox/contactImport/askedColumns.ts'
import { checkMapping } from '../../../../shared/inbox/contactImport/columnMapping.ts'
import {
  type ImportSourceName,
  importCountsOf,
  type SpotRow,
} from '../../../../shared/inbox/contactImport/contactImport.ts'
import { sizeProblemOf } from '../../../../shared/inbox/contactImport/fileProblem.ts'
import type { WholeFileStatus } from '../../../../shared/inbox/contactImport/importStatus.ts'
import { fieldOfTarget } from '../../../../shared/inbox/contactImport/importTargets.ts'
import { FIELD_LABEL_LENGTH } from '../../../../shared/inbox/fieldDef.ts'
import { workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { refuse } from '../../call.ts'
import { type ColumnField, columnFields } from './importFields.ts'
import { countsOf, reasonOf } from './importReason.ts'
import { rowsPathOf } from './importRecord.ts'
import { ImportRows } from './importRows.ts'
import { importTags } from './importTags.ts'
import { findListed, listedAt } from './listedPerson.ts'
import { refuseFile } from './refuseFile.ts'

const MAPPING_PROBLEMS = new Map([
  ['no_email', 'Pick the column with the email addresses.'],
  ['two_email', 'Only one column can hold the email address.'],
  ['twice', 'Two columns go into the same place. Change one of them.'],
  ['sensitive', 'A column that looks like passwords or ID numbers cannot be imported. Set it to Skip.'],
])

const CHOOSE_AGAIN = 'Your contact fields have changed. Choose again where each column goes.'

/** Nobody finds their way among more. A column of notes would make thousands. */
const MAX_NEW_TAGS = 300
const TOO_MANY_TAGS = `There are more than ${MAX_NEW_TAGS} new tags here. If they are notes, choose "New field" for their column, or skip it.`

/** How many people the owner is asked about, of those without a sign-up date. */
const SPOT_ROWS = 5

interface Question {
  source: ImportSourceName | undefined
  mapping: string[]
  wholeFile: WholeFileStatus
  /** The columns that somebody was asked about, and has answered. */
  answered: number[]
}

/** How the rows are read, once as they are checked and once as they are written. */
export interface ImportPlan extends Omit<Question, 'source'> {
  platform: string | null
  fields: ColumnField[]
}

/** What an import would do, beside the contacts as they are now. Nothing of them changes. */
export async function checkImport(services: Services, path: string, asked: Question) {
  const { source, mapping, wholeFile, answered } = asked
  const bytes = uploadedBytes(services, path)
  const workspace = workspaceOf(path)
  const now = services.clock.now()
  const savedAt = listedAt(services.records.readOrEmpty('imports', path))
  const rows = new ImportRows()
  try {
    const { headers, total, telling, platform, problem, sha256 } = await rows.read(bytes)
    refuseFile(problem)
    if (mapping.length !== headers.length) refuse(CHOOSE_AGAIN)
    const fields = columnFields(services.records, workspace, headers, mapping)
    refuseMapping(headers, mapping, fields.length)

    const counts = importCountsOf({})
    const undated: SpotRow[] = []
    const newTags: Write[] = []
    const tagsNamed = importTags(services.records, workspace, '', new Date(now))
    // As if the list had lain for years: whoever that would keep out is counted.
    const question = { ...asked, platform, lastEmailed: 'never', now }
    for await (const portion of rows.judged(question)) {
      for (const row of portion) {
        const known = row.skip === null && findListed(services, workspace, row, savedAt)
        const reason = known ? reasonOf(row, known) : (row.skip ?? undefined)
        for (const name of countsOf(row, reason)) counts[name]++
        if (!known) continue
        tagsNamed(row.tags, newTags)
        if (newTags.length > MAX_NEW_TAGS) refuse(TOO_MANY_TAGS)
        counts.valid++
        if (row.status !== 'subscribed') counts.contactsOnly++
        if (known.contacts.length > 0) counts.existing++
        if (reason === 'no_signup_date') undated.push({ row: row.i, email: row.email })
      }
    }
    return {
      counts,
      spotCheck: { rows: spread(undated) },
      rows: total,
      sha256,
      plan: { mapping, wholeFile, answered, platform, fields } satisfies ImportPlan,
      columnMeanings: source === 'csv' ? meaningsOf(headers, telling, asked) : [],
      checkedAt: new Date(now),
    }
  } finally {
    rows.close()
  }
}

/** What the columns that may hold a no were taken for. An operator reads it before these people get e-mails. */
const meaningsOf = (
  headers: readonly string[],
  telling: readonly number[],
  { mapping, answered }: Question,
) =>
  telling.flatMap((column) => {
    const means = meaningOf(mapping[column], answered.includes(column))
    const name = startOf(headers[column] ?? '', FIELD_LABEL_LENGTH) || `#${column + 1}`
    return means ? { column: name, means } : []
  })

function uploadedBytes({ files }: Services, path: string): Uint8Array {
  const file = files.get(rowsPathOf(path))
  if (!file) refuse('The file has not arrived. Choose it again.')
  refuseFile(sizeProblemOf(file.size))
  return files.read(file.path)
}

function refuseMapping(headers: readonly string[], mapping: readonly string[], fields: number): void {
  const [code = ''] = checkMapping(headers, mapping)?.split(':') ?? []
  const wanted = mapping.filter((target) => target === 'new' || fieldOfTarget(target) !== undefined)
  if (!code && wanted.length === fields) return
  refuse(MAPPING_PROBLEMS.get(code) ?? CHOOSE_AGAIN)
}

/** The same at every check: a few from the whole length of the list. */
function spread(rows: readonly SpotRow[]): SpotRow[] {
  const count = Math.min(rows.length, SPOT_ROWS)
  return Array.from(
    { length: count },
    (_, index) => rows[Math.floor((index * rows.length) / count)] as SpotRow,
  )
}
