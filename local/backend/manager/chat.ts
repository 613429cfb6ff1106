/*
 * Connects the manager's chat operations to the agent and the chat records. Each handler first
 * checks the caller's role in the workspace, and only then acts. Approving and deleting need an
 * editor, while chatting needs only a member.
 */
import type { ManagerOperations } from '../../../shared/manager/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { roleIn } from '../../documents/membership.ts'
import { type OperationsOf, requireEditor, requireMember } from '../call.ts'
import { approve } from './agent/approve.ts'
import { sendToAgent } from './sendToAgent.ts'

export const chat = {
  managerChat(call) {
    const { wsId, caller } = requireMember(call)
    // `requireMember` also lets in members who may not edit, so the agent is told through
    // `mayEdit` what this caller's role allows.
    const { threadId } = sendToAgent(call, {
      workspace: `workspaces/${wsId}`,
      uid: caller.uid,
      mayEdit: mayEdit(roleIn(call.documents, wsId, caller.uid) ?? null),
      text: call.argument.text,
      threadId: call.argument.threadId,
      about: call.argument.about,
    })
    return { threadId }
  },

  managerApprove(call) {
    const { workspace, caller } = requireEditor(call)
    approve(call, { workspace, uid: caller.uid }, call.argument)
  },

  managerDeleteThread(call) {
    const { workspace } = requireEditor(call)
    call.records.removeTree(recordPath(workspace, 'managerThreads', call.argument.threadId))
  },
} satisfies Partial<OperationsOf<ManagerOperations>>
