import { isDeepStrictEqual } from 'node:util'
import { type ImportFailure, normalizeImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { mergeRecord, workspaceOf } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { standingOf } from '../../../standing.ts'
import { columnFields, newFieldWrites } from './importFields.ts'
import { endImport, rowsPathOf } from './importRecord.ts'
import { ImportRows } from './importRows.ts'
import type { ImportStage } from './importStage.ts'
import { standardFieldWrites } from './standardFields.ts'
import { type SubmittedImport, writePeople } from './writePeople.ts'

/** An import that fails without any progress is retried for this long. */
const PATIENCE_MS = 600_000

/** Writes the contacts of an import that the owner has confirmed. Continues at its cursor after a restart. */
export const writing: ImportStage = {
  dueAt: () => 0,
  async run(services, path, stopping) {
    try {
      await writeImport(services, path, stopping)
    } catch (error) {
      const movedAt = Date.parse(services.documents.get(path)?.updateTime ?? '')
      if (services.clock.now() - movedAt < PATIENCE_MS) throw error
      console.error(`[local] ${path}`, error)
      giveUp(services, path, 'stuck')
    }
  },
}

async function writeImport(services: Services, path: string, stopping: AbortSignal): Promise<void> {
  const { records, files } = services
  const workspace = workspaceOf(path)
  const submitted = records.get<SubmittedImport>(path)
  const { status, sha256, source } = normalizeImport(submitted, '')
  if (!submitted) return
  const obstacle = status === 'queued' && obstacleIn(services, workspace)
  if (obstacle) return giveUp(services, path, obstacle)
  const file = files.get(rowsPathOf(path))
  if (!file) return giveUp(services, path, 'file_missing')

  const rows = new ImportRows()
  try {
    const { headers, sha256: current } = await rows.read(files.read(file.path))
    if (stopping.aborted || !records.get(path)) return
    if (current !== sha256) return giveUp(services, path, 'file_changed')
    if (status === 'queued') {
      const fields = columnFields(records, workspace, headers, submitted.plan.mapping)
      if (!isDeepStrictEqual(fields, submitted.plan.fields)) return giveUp(services, path, 'fields_changed')
      records.commit([
        ...newFieldWrites(services, workspace, { headers, source }, fields, submitted.attestedBy),
        ...standardFieldWrites(services, workspace, submitted.plan.mapping, submitted.attestedBy),
        mergeRecord(path, { status: 'writing' }),
      ])
    }
    await writePeople(services, path, submitted, { rows, stopping })
  } finally {
    rows.close()
  }
}

function obstacleIn({ records }: Services, workspace: string): ImportFailure | undefined {
  const { isSuspended, hasEmail } = standingOf(records, workspace)
  if (isSuspended) return 'suspended'
  return hasEmail ? undefined : 'brindlemail_off'
}

/** How many skipped rows one record lists. */
const LISTED_ROWS = 10_000

/** Ends an import that can't continue. Contacts that were written already stay; the other rows are listed as failed. */
function giveUp(services: Services, path: string, error: ImportFailure): void {
  const { cursor = 0, rows = 0, result } = services.records.readOrEmpty('imports', path)
  if (cursor === 0) {
    endImport(services, path, { status: 'failed', error })
    return
  }
  for (let from = cursor; from < rows; from += LISTED_ROWS) {
    const length = Math.min(LISTED_ROWS, rows - from)
    services.records.set(pathIn(path, 'imports/skipped', String(from)), {
      rows: Array.from({ length }, (_, index) => from + index),
      codes: Array.from({ length }, () => 'failed'),
    })
  }
  const failed = rows - cursor
  endImport(services, path, { status: 'partial', cursor: rows, result: { ...result, failed } })
}
