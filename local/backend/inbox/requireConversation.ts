import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import type { Caller } from '../../caller.ts'
import { StatusError } from '../../status.ts'
import { type Call, givenId, refusalText, requireEditor } from '../call.ts'
import { REFUSALS } from './refusals.ts'

interface CalledConversation {
  workspace: string
  caller: Caller
  path: string
  conversation: Conversation
}

/** Throws unless the caller has the role and the conversation that the call names exists. */
export function requireConversation(call: Call, requireRole = requireEditor): CalledConversation {
  const { workspace, caller } = requireRole(call)
  const path = pathIn(workspace, 'conversations', givenId(call, 'conversationId'))
  const conversation = call.records.read('conversations', path)
  if (!conversation) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'gone'))
  return { workspace, caller, path, conversation }
}
