import { aiUsageDocId } from '../../../shared/apps/aiIntegration.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { buildAiDayWrites } from './aiDays.ts'
import { buildKeyErrorWrites, canUseOwnKey } from './ownAi.ts'

/**
 * Counts one AI call. `callSite` names the feature in the operators' statistics. Set `isBuiltIn` if the built-in AI did
 * the work. Otherwise, a workspace with a usable AI key of its own counts as having used that key.
 */
export function buildAiUsageWrites(
  services: Pick<Services, 'records' | 'clock' | 'secrets'>,
  workspace: string,
  callSite: string,
  isBuiltIn = false,
): Write[] {
  const path = recordPath(workspace, 'aiUsage', aiUsageDocId(services.clock.now()))
  const { calls } = services.records.readOrEmpty('aiUsage', path)
  const usesOwnKey = !isBuiltIn && canUseOwnKey(services, workspace)
  return [
    mergeRecord(path, { calls: calls + 1 }),
    ...buildAiDayWrites(services, workspace, { callSite, usesOwnKey }),
    ...buildKeyErrorWrites(services, workspace),
  ]
}
