import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { mergeRecord, newId, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { deliveryFailure } from '../../platforms/deliveries.ts'
import type { RecordServices } from '../../services.ts'
import { nextTimeIn } from '../inbox/thread.ts'
import { stillUnanswered } from '../inbox/unanswered.ts'
import type { Speech } from './runContext.ts'

/** What auto-replies say to a person, one after the other. `payloads` are what the buttons send back. */
export function sendWrites(
  { clock }: RecordServices,
  conversationPath: string,
  conversation: Conversation,
  speeches: (Speech & { payloads?: string[] })[],
): Write[] {
  const start = nextTimeIn(conversation, clock).getTime()
  return speeches.flatMap((speech, index) => {
    const at = new Date(start + index)
    return [
      setRecord(pathIn(conversationPath, 'conversations/messages', newId()), {
        ...speech,
        at,
        direction: 'out',
        kind: 'automated',
      }),
      mergeRecord(conversationPath, {
        lastMessage: { text: speech.text, at, isOurs: true, ...stillUnanswered(conversation) },
        updatedAt: at,
      }),
    ]
  })
}

/** Whether the platform takes what is said to a person. */
export function isTaken(services: RecordServices, conversationPath: string): boolean {
  try {
    return !deliveryFailure(services, conversationPath)
  } catch {
    return false
  }
}
