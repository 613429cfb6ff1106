import { documentNormalizer, flagOf, normalizer, numberOf, recordOf, textOf, timeOf } from '../stored.ts'

/** One person on one channel, which is also the contact. The backend writes it. */
export interface Conversation {
  id: string
  updatedAt?: unknown
  createdAt?: unknown
  unread?: number
  status?: string
  assignedTo?: string
  email?: string
  needsHuman?: boolean
  participant: { name?: string; username?: string }
  lastMessage: { text?: string; deleted?: boolean }
  fields: Record<string, unknown>
  lastInboundAt?: unknown
  inboundCount?: number
  clicks: Record<string, unknown>
}

export interface InboxMessage {
  id: string
  at?: unknown
}

export const normalizeConversation = documentNormalizer<Conversation>({
  updatedAt: timeOf,
  createdAt: timeOf,
  unread: numberOf,
  status: textOf,
  assignedTo: textOf,
  email: textOf,
  needsHuman: flagOf,
  participant: normalizer({ name: textOf, username: textOf }),
  lastMessage: normalizer({ text: textOf, deleted: flagOf }),
  fields: recordOf,
  lastInboundAt: timeOf,
  inboundCount: numberOf,
  clicks: recordOf,
})

export const normalizeMessage = documentNormalizer<InboxMessage>({ at: timeOf })
