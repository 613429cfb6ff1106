import { recordOf } from '../../../shared/stored.ts'
import { mayEdit, WORKSPACE_ROLES } from '../../../shared/workspaces/roles.ts'
import { roleIn } from '../../documents/membership.ts'
import { type Call, editorOf, idOf, memberOf, type Operations, textOf } from '../call.ts'
import { approve } from './agent/approve.ts'
import { talk } from './talk.ts'

const MAX_TEXT = 10_000

export const chat: Operations = {
  managerChat(call) {
    const { wsId, caller } = memberOf(call, WORKSPACE_ROLES)
    const { threadId } = talk(call, {
      workspace: `workspaces/${wsId}`,
      uid: caller.uid,
      mayEdit: mayEdit(roleIn(call.documents, wsId, caller.uid) ?? null),
      text: textOf(call, 'text', { required: true, max: MAX_TEXT }),
      threadId: call.argument.threadId ? idOf(call, 'threadId') : undefined,
      messageId: call.argument.attemptId ? idOf(call, 'attemptId') : undefined,
      about: aboutOf(call),
    })
    return { threadId }
  },

  managerApprove(call) {
    const { wsId, caller } = editorOf(call)
    const card = {
      threadId: idOf(call, 'threadId'),
      messageId: idOf(call, 'messageId'),
      cardId: idOf(call, 'cardId'),
    }
    approve(call, { workspace: `workspaces/${wsId}`, uid: caller.uid }, card)
  },

  managerDeleteThread(call) {
    const { wsId } = editorOf(call)
    call.records.removeTree(`workspaces/${wsId}/managerThreads/${idOf(call, 'threadId')}`)
  },
}

function aboutOf(call: Call) {
  const about = recordOf(call.argument.about)
  if (!about.cardId) return undefined
  const named = { ...call, argument: about }
  return { messageId: idOf(named, 'messageId'), cardId: idOf(named, 'cardId') }
}
