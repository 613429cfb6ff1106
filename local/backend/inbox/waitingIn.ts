import { type Conversation, normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { mostUrgentFirst } from '../../../shared/inbox/waiting.ts'
import type { RecordServices } from '../../services.ts'

/** Who waits for an answer in a workspace, the most urgent first. */
export function waitingIn({ records, clock }: RecordServices, workspace: string): Conversation[] {
  const stored = records.list(`${workspace}/conversations`)
  return mostUrgentFirst(
    stored.map((one) => normalizeConversation(one, one.id)),
    clock.now(),
  )
}
