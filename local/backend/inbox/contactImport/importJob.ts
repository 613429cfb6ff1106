/*
 * Moves an import on in the background according to its status. The job's `dueAt` and `run` both
 * find the stage through `stageOf`: fetching and writing have stages of their own, while an import
 * left in `upload` or `draft` expires after a day.
 */
import { DAY_MS } from '../../../../shared/durations.ts'
import {
  type ContactImport,
  type ImportStatus,
  normalizeImport,
} from '../../../../shared/inbox/contactImport/contactImport.ts'
import { pathPatternOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Job } from '../../../Scheduler.ts'
import type { Services } from '../../../services.ts'
import { fetchingStage } from './fetching.ts'
import { endImport } from './importRecord.ts'
import type { ImportStage } from './importStage.ts'
import { writingStage } from './writeImport.ts'

/** An import that no member continues expires after this time. */
const LIFETIME_MS = DAY_MS

const expire: ImportStage['run'] = (services, path) => endImport(services, path, { status: 'expired' })

/**
 * A status without an entry has no due time, and `run` does nothing for it. A missing start or
 * check time counts as 0, so such an import is overdue at once.
 */
const STAGES: Partial<Record<ImportStatus, ImportStage>> = {
  fetching: fetchingStage,
  upload: { dueAt: ({ startedAt }) => (startedAt?.getTime() ?? 0) + LIFETIME_MS, run: expire },
  draft: { dueAt: ({ checkedAt }) => (checkedAt?.getTime() ?? 0) + LIFETIME_MS, run: expire },
  queued: writingStage,
  writing: writingStage,
}

const stageOf = ({ source, status }: ContactImport) => (source && status ? STAGES[status] : undefined)

export const importJob = (services: Services): Job => ({
  path: pathPatternOf('imports'),
  dueAt(stored, path) {
    const record = normalizeImport(stored, idInPath(path))
    return stageOf(record)?.dueAt(record)
  },
  async run(path, stopping) {
    // Read again, because the record can have changed or gone since `dueAt` was computed.
    const record = services.records.read('imports', path)
    if (record) await stageOf(record)?.run(services, path, stopping)
  },
})
