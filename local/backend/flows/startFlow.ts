/*
 * Starts a flow for one conversation, or shows in the thread why it doesn't start. `startFlow`
 * reads the conversation, looks for a general skip reason and then for one from the trigger, and
 * commits the writes for a new run if there is none. The result tells the caller whether a run was
 * created.
 */
import { DAY_MS } from '../../../shared/durations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import type { RecordServices } from '../../services.ts'
import { timeZoneOf } from '../../timeZoneOf.ts'
import { buildNewRunWrites } from './buildNewRunWrites.ts'
import { isWithinRange } from './findDelayEnd.ts'
import type { StoredFlow } from './flowRecords.ts'
import { listRecentRuns } from './flowRun.ts'
import { findSkipReason, type SkipCode, showSkipInThread } from './skips.ts'

export const hasRunInLastDay = (
  services: RecordServices,
  conversationPath: string,
  flowId: string,
): boolean => listRecentRuns(services, conversationPath, flowId, DAY_MS).length > 0

export function isWithinFlowHours(
  services: RecordServices,
  workspace: string,
  { trigger }: StoredFlow,
): boolean {
  const { hours } = trigger
  // A flow without hours may start at any time. Otherwise the hours are read in the time zone of
  // the workspace.
  return !hours || isWithinRange(hours, services.clock.now(), timeZoneOf(services.records, workspace))
}

export function startFlow(
  services: RecordServices,
  workspace: string,
  conversationId: string,
  flow: StoredFlow | undefined,
): boolean {
  if (!flow) return false
  const path = recordPath(workspace, 'conversations', conversationId)
  const conversation = services.records.readOrEmpty('conversations', path)
  // The first reason found wins, so the trigger's hours and repeat limit aren't checked if there
  // is a general reason.
  const code =
    findSkipReason(services, workspace, conversation) ??
    findTriggerSkipReason(services, workspace, path, flow)
  if (code) {
    showSkipInThread(services, path, flow.id, code)
    return false
  }
  // Without a delay the run is due at once. A delay of 5 minutes adds 300,000 ms.
  const dueAt = new Date(services.clock.now() + (flow.trigger.delayMinutes ?? 0) * 60_000)
  services.records.commit(buildNewRunWrites(services, workspace, { flowId: flow.id, conversationId, dueAt }))
  return true
}

function findTriggerSkipReason(
  services: RecordServices,
  workspace: string,
  conversationPath: string,
  flow: StoredFlow,
): SkipCode | undefined {
  if (!isWithinFlowHours(services, workspace, flow)) return 'skipped_outside_hours'
  const isRepeated = flow.trigger.oncePer24h && hasRunInLastDay(services, conversationPath, flow.id)
  return isRepeated ? 'skipped_story_mention_recent' : undefined
}
