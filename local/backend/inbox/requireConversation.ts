/*
 * Checks the role for a call and then reads the conversation that it names. In this order, a
 * caller whom `requireRole` refuses doesn't learn whether the conversation exists. A missing
 * record ends in `NOT_FOUND`.
 */
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import type { ConversationRef } from '../../../shared/inbox/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import type { Caller } from '../../caller.ts'
import { StatusError } from '../../status.ts'
import { type Call, refusalText, requireEditor } from '../call.ts'
import { REFUSALS } from './refusals.ts'

interface ConversationAccess {
  workspace: string
  caller: Caller
  path: string
  conversation: Conversation
}

/**
 * A caller of this function can pass another check than `requireEditor`; the path is built from
 * the workspace which that check returns.
 */
export function requireConversation(
  call: Call<ConversationRef>,
  requireRole = requireEditor,
): ConversationAccess {
  const { workspace, caller } = requireRole(call)
  const path = recordPath(workspace, 'conversations', call.argument.conversationId)
  const conversation = call.records.read('conversations', path)
  if (!conversation) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'gone'))
  return { workspace, caller, path, conversation }
}
