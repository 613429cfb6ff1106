import { normalizeImport, type SkippedReason } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportBasis } from '../../../../shared/inbox/contactImport/importBasis.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { mergeRecord, setRecord, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import type { ImportPlan } from './checkImport.ts'
import { reasonOf, TALLIES } from './importReason.ts'
import { endImport } from './importRecord.ts'
import type { ImportRows } from './importRows.ts'
import { importTags } from './importTags.ts'
import { findListed, listedAt } from './listedPerson.ts'
import { bringsYes, personWrites } from './personWrites.ts'

/** The stored record of a submitted import, with the plan of the check and the owner's answers. */
export interface SubmittedImport extends ImportBasis {
  plan: ImportPlan
  attestedBy: string
}

/** Writes people in batches. Each commit also moves the cursor, so that a restart writes nobody twice. */
export async function writePeople(
  services: Services,
  path: string,
  submitted: SubmittedImport,
  { rows, stopping }: { rows: ImportRows; stopping: AbortSignal },
): Promise<void> {
  const { records, clock } = services
  const stored = normalizeImport(submitted, '')
  const { cursor = 0, result } = stored
  const savedAt = listedAt(stored)
  const workspace = workspaceOf(path)
  const at = new Date(clock.now())
  for await (const portion of rows.judged(questionOf(submitted), cursor)) {
    if (stopping.aborted || !records.get(path)) return
    // Tags are looked up again for each batch, because members may create or delete some meanwhile.
    const tagsNamed = importTags(records, workspace, submitted.attestedBy, at)
    const writes: Write[] = []
    const skipped: { rows: number[]; codes: SkippedReason[] } = { rows: [], codes: [] }
    for (const row of portion) {
      const known = row.skip === null && findListed(services, workspace, row, savedAt)
      const reason = known ? reasonOf(row, known) : (row.skip ?? undefined)
      result[TALLIES[reason ?? 'none'].result]++
      if (reason) {
        skipped.rows.push(row.i)
        skipped.codes.push(reason)
      }
      if (!known) continue
      const tags = tagsNamed([...submitted.tags, ...row.tags], writes)
      if (!reason && bringsYes(row, known)) result.brought++
      const news = personWrites({ workspace, importId: idInPath(path), at, row, reason, tags }, known)
      writes.push(...news)
      if (known.contacts.length === 0) result.created++
      else if (news.length > 0) result.merged++
    }
    const first = portion[0]?.i ?? 0
    if (skipped.rows.length > 0)
      writes.push(setRecord(pathIn(path, 'imports/skipped', String(first)), skipped))
    records.commit([...writes, mergeRecord(path, { cursor: first + portion.length, result })])
  }
  endImport(services, path, { status: 'done' })
}

/** The options with which the check evaluated the rows, plus the owner's answers. */
function questionOf(submitted: SubmittedImport) {
  const { plan, basis, records } = submitted
  const { source, fileName, listName, checkedAt } = normalizeImport(submitted, '')
  return {
    mapping: plan.mapping,
    wholeFile: plan.wholeFile,
    withoutMails: basis === null,
    answered: plan.answered,
    platform: plan.platform,
    fields: new Map(plan.fields.map(({ column, key, type }) => [column, { key, type }])),
    source,
    fileName: fileName ?? listName,
    lastEmailed: basis?.lastEmailed,
    spotChecked: records.length > 0,
    how: basis?.how,
    now: checkedAt?.getTime(),
  }
}
