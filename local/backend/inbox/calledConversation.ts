/*
 * Turns the conversation id in a call into the stored conversation, for operations that act on
 * one. Rights come first: `mayAct` has to throw to refuse, because its result is used at once, so
 * nothing is read for a refused caller. A missing record ends in `NOT_FOUND`.
 */
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import type { Caller } from '../../caller.ts'
import { StatusError } from '../../status.ts'
import { type Call, editorOf, givenId, refusalText } from '../call.ts'
import { REFUSALS } from './refusals.ts'

interface CalledConversation {
  workspace: string
  caller: Caller
  path: string
  conversation: Conversation
}

/** The conversation that a call names, if its caller may act on it. */
export function calledConversation(call: Call, mayAct = editorOf): CalledConversation {
  const { workspace, caller } = mayAct(call)
  const path = pathIn(workspace, 'conversations', givenId(call, 'conversationId'))
  const conversation = call.records.read('conversations', path)
  if (!conversation) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'gone'))
  return { workspace, caller, path, conversation }
}
