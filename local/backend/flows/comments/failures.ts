import type { FailureReason } from '../../../../shared/flows/commentFailure.ts'
import { commentTroubleOf } from '../../../platforms/commentTroubles.ts'
import type { RecordServices } from '../../../services.ts'
import type { FlowRun } from '../flowRun.ts'

/** Why the first private answer to a comment can't go out now. */
export function commentRefusal(
  services: RecordServices,
  workspace: string,
  { conversationId }: FlowRun,
): FailureReason | undefined {
  return commentTroubleOf(services, `${workspace}/conversations/${conversationId}`)
}

/** Notes why the answer has not gone out, and whether the run tries again. */
export function noteRefusal(
  { records }: RecordServices,
  runPath: string,
  _run: FlowRun,
  _reason: FailureReason,
): void {
  records.remove(runPath)
}

/** The answer has gone out. */
export function noteAnswered(_services: RecordServices, _workspace: string, _run: FlowRun): void {}
