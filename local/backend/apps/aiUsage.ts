import { aiUsageDocId, normalizeAiUsage } from '../../../shared/apps/aiIntegration.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

/** Counts a call of the AI for its month. */
export function aiUseWrite({ records, clock }: RecordServices, workspace: string, costUsd = 0): Write {
  const path = `${workspace}/aiUsage/${aiUsageDocId(clock.now())}`
  const used = normalizeAiUsage(records.get(path))
  return mergeRecord(path, { calls: used.calls + 1, costUsd: used.costUsd + costUsd })
}
