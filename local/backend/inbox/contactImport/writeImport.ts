/*
 * Moves an approved contact import from queued to written, or ends it with a reason. A run reads
 * the stored import, checks that its file is still the one that was checked, saves the fields
 * while the import is queued, and then hands the rows to writePeople. Progress lives in the
 * import's own record, as a status and a cursor, so a run that throws can be repeated from there.
 * Every way of giving up goes through stopImport, which reports rows already written as a partial
 * result.
 */
import { isDeepStrictEqual } from 'node:util'
import { type ImportFailure, normalizeImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord, workspaceOf } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { buildFieldWrites, resolveColumnFields } from './importFields.ts'
import { endImport, rowsPathOf } from './importRecord.ts'
import type { ImportStage } from './importStage.ts'
import { readImportFile } from './readImportFile.ts'
import { buildStandardFieldWrites } from './standardFields.ts'
import { type SubmittedImport, writePeople } from './writePeople.ts'

/** An import that keeps failing is retried until its last progress was this long ago. */
const RETRY_MS = 600_000

export const writingStage: ImportStage = {
  dueAt: () => 0,
  async run(services, path, stopping) {
    try {
      await writeImport(services, path, stopping)
    } catch (error) {
      // Without a document the date is NaN, the comparison below is false, and the import is
      // stopped instead of retried.
      const lastProgressAt = Date.parse(services.documents.get(path)?.updateTime ?? '')
      if (services.clock.now() - lastProgressAt < RETRY_MS) throw error
      console.error(`[local] ${path}`, error)
      stopImport(services, path, 'stuck')
    }
  },
}

async function writeImport(services: Services, path: string, stopping: AbortSignal): Promise<void> {
  const { records, files } = services
  const workspace = workspaceOf(path)
  const submitted = records.get<SubmittedImport>(path)
  const { status, sha256, source } = normalizeImport(submitted, '')
  if (!submitted) return
  // Obstacles count only while the import is queued. Once its status is writing, a restart goes on
  // with the rows without asking again.
  const obstacle = status === 'queued' && findObstacle(services, workspace)
  if (obstacle) return stopImport(services, path, obstacle)
  const file = files.get(rowsPathOf(path))
  if (!file) return stopImport(services, path, 'file_missing')

  const { headers, rows, sha256: current } = readImportFile(files.read(file.path))
  if (current !== sha256) return stopImport(services, path, 'file_changed')
  // The field writes and the new status share one commit, so a restart that reads writing skips
  // this block and the fields aren't written twice.
  if (status === 'queued') {
    const fields = resolveColumnFields(records, workspace, headers, submitted.plan.mapping)
    // The plan was made earlier and the workspace's fields may have changed since, so the mapping
    // is resolved again and must give exactly the same fields.
    if (!isDeepStrictEqual(fields, submitted.plan.fields)) return stopImport(services, path, 'fields_changed')
    records.commit([
      ...buildFieldWrites(services, workspace, { headers, source }, fields, submitted.attestedBy),
      ...buildStandardFieldWrites(services, workspace, submitted.plan.mapping, submitted.attestedBy),
      mergeRecord(path, { status: 'writing' }),
    ])
  }
  await writePeople(services, path, submitted, { headers, rows, stopping })
}

function findObstacle({ records }: Services, workspace: string): ImportFailure | undefined {
  const { isSuspended, hasEmail } = getWorkspaceFlags(records, workspace)
  if (isSuspended) return 'suspended'
  return hasEmail ? undefined : 'brindlemail_off'
}

const ROWS_PER_RECORD = 10_000

function stopImport(services: Services, path: string, error: ImportFailure): void {
  const { cursor = 0, rows = 0, result } = services.records.readOrEmpty('imports', path)
  if (cursor === 0) {
    endImport(services, path, { status: 'failed', error })
    return
  }
  // Rows from the cursor on are recorded as failed, in pieces. With cursor 200 and 25,000 rows the
  // records start at 200, 10,200 and 20,200, and the last holds 4,800 rows.
  for (let from = cursor; from < rows; from += ROWS_PER_RECORD) {
    const length = Math.min(ROWS_PER_RECORD, rows - from)
    services.records.set(recordPath(path, 'imports/skipped', String(from)), {
      rows: Array.from({ length }, (_, index) => from + index),
      codes: Array.from({ length }, () => 'failed'),
    })
  }
  const failed = rows - cursor
  endImport(services, path, { status: 'partial', cursor: rows, result: { ...result, failed } })
}
