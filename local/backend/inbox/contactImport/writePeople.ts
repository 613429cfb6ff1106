/*
 * Writes the people of an import in batches of 100 and keeps the counts that its owner sees. The
 * rows are built once per run, and each batch looks up the matching person and the reason to skip,
 * if any, before it collects writes. People, skipped rows, counts and cursor go into one commit
 * per batch, so a run that stops midway leaves a state from which the next can go on. The import
 * ends as done after the last batch, or at once if no rows are left.
 */
import { setImmediate } from 'node:timers/promises'
import { buildImport } from '../../../../shared/inbox/contactImport/buildImport.ts'
import { normalizeImport, type SkippedReason } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportBasis } from '../../../../shared/inbox/contactImport/importBasis.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord, setRecord, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { addsConsent, buildPersonWrites } from './buildPersonWrites.ts'
import type { CheckedMapping } from './checkImport.ts'
import { createTagFinder } from './createTagFinder.ts'
import { findImportedPerson, getListTime } from './findImportedPerson.ts'
import { COUNTERS_BY_REASON, findNoConsentReason } from './findNoConsentReason.ts'
import { endImport } from './importRecord.ts'

export interface SubmittedImport extends ImportBasis {
  plan: CheckedMapping
  attestedBy: string
}

const BATCH_SIZE = 100

/** Each commit also moves `cursor`, so that a restart writes nobody twice. */
export async function writePeople(
  services: Services,
  path: string,
  submitted: SubmittedImport,
  { headers, rows, stopping }: { headers: string[]; rows: string[][]; stopping: AbortSignal },
): Promise<void> {
  const { records, clock } = services
  const stored = normalizeImport(submitted, '')
  const { cursor = 0, result } = stored
  const listTime = getListTime(stored)
  const workspace = workspaceOf(path)
  const at = new Date(clock.now())
  // All rows are built even after a restart, because the cursor is an index into this list. The
  // same input must therefore give the same rows in the same order.
  const people = buildImport({ ...buildRowOptions(submitted), headers, rows }).rows
  for (let first = cursor; first < people.length; first += BATCH_SIZE) {
    // Lets the client show the progress.
    await setImmediate()
    // Stopping leaves the status alone, so a later run goes on from the cursor. If the import's
    // record is gone, there is nothing left to update.
    if (stopping.aborted || !records.get(path)) return
    const batch = people.slice(first, first + BATCH_SIZE)
    // Tags are looked up again for each batch, because members may create or delete some meanwhile.
    const findOrCreateTags = createTagFinder(records, workspace, submitted.attestedBy, at)
    const writes: Write[] = []
    const skipped: { rows: number[]; codes: SkippedReason[] } = { rows: [], codes: [] }
    for (const row of batch) {
      // A row that is already skipped isn't looked up, and known is then false.
      const known = row.skip === null && findImportedPerson(services, workspace, row, listTime)
      const reason = known ? findNoConsentReason(row, known) : (row.skip ?? undefined)
      // Each row is counted once here, under its reason or under 'none'. The counters below come
      // on top of that.
      result[COUNTERS_BY_REASON[reason ?? 'none'].result]++
      if (reason) {
        skipped.rows.push(row.i)
        skipped.codes.push(reason)
      }
      // A person found but lacking consent has a reason and still gets past this line: the row is
      // listed as skipped, and buildPersonWrites is told the reason.
      if (!known) continue
      const tags = findOrCreateTags([...submitted.tags, ...row.tags], writes)
      if (!reason && addsConsent(row, known)) result.brought++
      const changes = buildPersonWrites({ workspace, importId: idInPath(path), at, row, reason, tags }, known)
      writes.push(...changes)
      // No contacts means that the person is new. An existing one counts as merged only if the row
      // changes something.
      if (known.contacts.length === 0) result.created++
      else if (changes.length > 0) result.merged++
    }
    if (skipped.rows.length > 0)
      writes.push(setRecord(recordPath(path, 'imports/skipped', String(first)), skipped))
    // The counts are running totals, so they must be saved together with the cursor. With 250 rows
    // and a cursor of 200, the batch has 50 rows and the cursor becomes 250.
    records.commit([...writes, mergeRecord(path, { cursor: first + batch.length, result })])
  }
  endImport(services, path, { status: 'done' })
}

/**
 * Options that `checkImport` sets too must have the same values as there, because the owner has seen its counts. Only
 * `lastEmailed` differs, since the owner answers that question after the check.
 */
function buildRowOptions(submitted: SubmittedImport) {
  const { plan, basis, records } = submitted
  const { source, fileName, listName, checkedAt } = normalizeImport(submitted, '')
  return {
    mapping: plan.mapping,
    wholeFile: plan.wholeFile,
    platform: plan.platform,
    fields: new Map(plan.fields.map(({ column, key, type }) => [column, { key, type }])),
    source,
    fileName: fileName ?? listName,
    lastEmailed: basis.lastEmailed,
    spotChecked: records.length > 0,
    how: basis.how,
    now: checkedAt?.getTime(),
  }
}
