import { type Conversation, normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import type { Caller } from '../../caller.ts'
import { StatusError } from '../../status.ts'
import { type Call, editorOf, idOf } from '../call.ts'
import { sentence } from './sentences.ts'

interface CalledConversation {
  wsId: string
  caller: Caller
  path: string
  conversation: Conversation
}

/** The conversation that a call names, if its caller may act on it. */
export function calledConversation(call: Call, mayAct = editorOf): CalledConversation {
  const { wsId, caller } = mayAct(call)
  const id = idOf(call, 'conversationId')
  const path = pathIn(`workspaces/${wsId}`, 'conversations', id)
  const stored = call.records.get(path)
  if (!stored) throw new StatusError('NOT_FOUND', sentence(call, 'gone'))
  return { wsId, caller, path, conversation: normalizeConversation(stored, id) }
}
