import { aiUsageDocId } from '../../../shared/apps/aiIntegration.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { aiDayWrites } from './aiDays.ts'
import { ownAiWrites, worksOnOwnKey } from './ownAi.ts'

/**
 * Whatever works as AI belongs in one commit with these: they count the call, and tell how the workspace's key did.
 * `callSite` names the work to the operator; `isBuiltIn` where the workspace's own AI can't do it.
 */
export function aiUseWrites(
  services: Pick<Services, 'records' | 'clock' | 'secrets'>,
  workspace: string,
  callSite: string,
  isBuiltIn = false,
): Write[] {
  const path = pathIn(workspace, 'aiUsage', aiUsageDocId(services.clock.now()))
  const { calls } = services.records.readOrEmpty('aiUsage', path)
  const isOwn = !isBuiltIn && worksOnOwnKey(services, workspace)
  return [
    mergeRecord(path, { calls: calls + 1 }),
    ...aiDayWrites(services, workspace, { callSite, isOwn }),
    ...ownAiWrites(services, workspace),
  ]
}
