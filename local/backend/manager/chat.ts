import { pathIn } from '../../../shared/recordPath.ts'
import { idsOf, recordOf } from '../../../shared/stored.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { roleIn } from '../../documents/membership.ts'
import {
  type Call,
  givenId,
  givenText,
  type Operations,
  refuse,
  requireEditor,
  requireMember,
} from '../call.ts'
import { approve } from './agent/approve.ts'
import { attemptIdOf, isRunId } from './attemptId.ts'
import { talk } from './talk.ts'

const MAX_TEXT = 10_000

export const chat: Operations = {
  managerChat(call) {
    const { wsId, caller } = requireMember(call)
    const { threadId } = talk(call, {
      workspace: `workspaces/${wsId}`,
      uid: caller.uid,
      mayEdit: mayEdit(roleIn(call.documents, wsId, caller.uid) ?? null),
      text: givenText(call, 'text', { required: true, max: MAX_TEXT }),
      threadId: call.argument.threadId ? threadIdOf(call, wsId) : undefined,
      messageId: attemptIdOf(call),
      about: aboutOf(call),
    })
    return { threadId }
  },

  managerApprove(call) {
    const { wsId, caller } = requireEditor(call)
    const card = {
      threadId: givenId(call, 'threadId'),
      messageId: givenId(call, 'messageId'),
      cardId: givenId(call, 'cardId'),
    }
    const { itemIds } = call.argument
    const seen = itemIds === undefined ? undefined : idsOf(itemIds)
    approve(call, { workspace: `workspaces/${wsId}`, uid: caller.uid, seen }, card)
  },

  managerDeleteThread(call) {
    const { workspace } = requireEditor(call)
    call.records.removeTree(pathIn(workspace, 'managerThreads', givenId(call, 'threadId')))
  },
}

/** A deleted chat begins anew, except for a routine's: that place is the routine's own. */
function threadIdOf(call: Call, wsId: string): string {
  const id = givenId(call, 'threadId')
  if (isRunId(id) && !call.records.get(pathIn(`workspaces/${wsId}`, 'managerThreads', id))) {
    refuse('This chat has been deleted. Begin a new one.')
  }
  return id
}

function aboutOf(call: Call) {
  const about = recordOf(call.argument.about)
  if (!about.cardId) return undefined
  const named = { ...call, argument: about }
  return { messageId: givenId(named, 'messageId'), cardId: givenId(named, 'cardId') }
}
