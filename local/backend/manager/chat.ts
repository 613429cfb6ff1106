import type { ManagerOperations } from '../../../shared/manager/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { roleIn } from '../../documents/membership.ts'
import { type Call, type OperationsOf, refuseWith, requireEditor, requireMember } from '../call.ts'
import { approve } from './agent/approve.ts'
import { isRunId } from './attemptId.ts'
import { REFUSALS } from './refusals.ts'
import { sendToAgent } from './sendToAgent.ts'

export const chat = {
  managerChat(call) {
    const { wsId, caller } = requireMember(call)
    const { threadId } = sendToAgent(call, {
      workspace: `workspaces/${wsId}`,
      uid: caller.uid,
      mayEdit: mayEdit(roleIn(call.documents, wsId, caller.uid) ?? null),
      text: call.argument.text,
      threadId: requireThreadId(call, wsId),
      messageId: call.argument.attemptId,
      about: call.argument.about,
    })
    return { threadId }
  },

  managerApprove(call) {
    const { wsId, caller } = requireEditor(call)
    const { threadId, messageId, cardId, itemIds: shownItemIds } = call.argument
    const approval = { workspace: `workspaces/${wsId}`, uid: caller.uid, shownItemIds }
    approve(call, approval, { threadId, messageId, cardId })
  },

  managerDeleteThread(call) {
    const { workspace } = requireEditor(call)
    call.records.removeTree(recordPath(workspace, 'managerThreads', call.argument.threadId))
  },
} satisfies Partial<OperationsOf<ManagerOperations>>

/**
 * Refuses a message to the deleted chat of a routine's scheduled run, which has an id such as `run.…`. Only the run may
 * create that chat. A message to any other missing chat creates it.
 */
function requireThreadId(call: Call<{ threadId: string | null }>, wsId: string): string | null {
  const { threadId: id } = call.argument
  if (id && isRunId(id) && !call.records.get(recordPath(`workspaces/${wsId}`, 'managerThreads', id))) {
    refuseWith(call, REFUSALS, 'chatGone')
  }
  return id
}
