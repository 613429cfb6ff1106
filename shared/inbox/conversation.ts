import {
  documentNormalizer,
  filledTextOf,
  flagOf,
  idsOf,
  isRecord,
  itemsOf,
  mapOf,
  normalizer,
  numberOf,
  oneOf,
  plainTextOf,
  textOf,
  textsOf,
  timeOf,
} from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'

/** Whether a person agreed to the workspace's e-mails. No status: nobody has asked. */
export const EMAIL_CONSENT_STATUSES = ['pending', 'confirmed', 'unsubscribed'] as const

export type EmailConsentStatus = (typeof EMAIL_CONSENT_STATUSES)[number]

export type FieldValue = string | number | boolean | string[]

/** A contact and their chat: one person on one channel. Only the backend writes this record. */
export interface Conversation {
  id: string
  /** `email` for a contact with only an e-mail address and no messages. */
  platform: string
  channelId?: string
  participantId?: string
  participant: { name?: string; username?: string }
  source: { type?: string }
  /** Anything but `closed` is open. */
  status?: string
  assignedTo?: string
  unread?: number
  /**
   * `isOurs`: a member or an auto-reply wrote it. `unansweredAt`: when the person wrote the message that still needs an
   * answer, or null if none does.
   */
  lastMessage: {
    text?: string
    at?: unknown
    deleted?: boolean
    isOurs?: boolean
    unansweredAt?: Date | null
  }
  /** Missing when the person never wrote. */
  lastInboundAt?: unknown
  inboundCount?: number
  createdAt?: unknown
  updatedAt?: unknown
  /** The person wants no automated messages. */
  optOut?: boolean
  /** Auto-replies run unless `enabled` is false. */
  automation: { enabled?: boolean }
  automationPausedUntil?: unknown
  needsHuman?: boolean
  awaitingEmail?: boolean
  awaitingAnswer?: boolean
  aiMode?: boolean
  lastSkip: { code?: string; at?: unknown }
  lastFlowId?: string
  lastFlowAt?: unknown
  /** When the person pressed each tracked link, by the link's code. */
  clicks: Record<string, Date | null>
  tags: string[]
  /** By field key. */
  fields: Record<string, FieldValue>
  email?: string
  emailSource?: string
  emailConsent: {
    status?: EmailConsentStatus
    blocked?: boolean
    /** The import that reported the status. Several ids are separated by blanks. */
    importId?: string
    /** The person refused e-mails before the contact got this address. */
    refusedBefore?: boolean
    /** Why an import left the person out of e-mails; empty if unknown. Removed once they are asked. */
    leftOut?: string
    /** A chat message may have meant that the person wants no e-mails. None are sent until a member decides. */
    mayRefuse?: boolean
  }
  /** The address was typed in this chat, and its owner has not confirmed it yet. */
  isClaim?: boolean
  /** Data from a sign-up form that the address's owner has not confirmed yet. */
  unproven?: { tags: string[]; name: string }
}

export const normalizeConversation = documentNormalizer<Conversation>({
  platform: plainTextOf,
  channelId: textOf,
  participantId: textOf,
  participant: normalizer({ name: textOf, username: textOf }),
  source: normalizer({ type: textOf }),
  status: textOf,
  assignedTo: textOf,
  unread: numberOf,
  lastMessage: normalizer({
    text: textOf,
    at: timeOf,
    deleted: flagOf,
    isOurs: flagOf,
    unansweredAt: (value) => (value === null ? null : timeOf(value)),
  }),
  lastInboundAt: timeOf,
  inboundCount: numberOf,
  createdAt: timeOf,
  updatedAt: timeOf,
  optOut: flagOf,
  automation: normalizer({ enabled: flagOf }),
  automationPausedUntil: timeOf,
  needsHuman: flagOf,
  awaitingEmail: flagOf,
  awaitingAnswer: flagOf,
  aiMode: flagOf,
  lastSkip: normalizer({ code: textOf, at: timeOf }),
  lastFlowId: textOf,
  lastFlowAt: timeOf,
  clicks: (value) => mapOf(value, (at) => timeOf(at) ?? null),
  tags: idsOf,
  fields: (value) => mapOf(value, fieldValueOf),
  email: textOf,
  emailSource: textOf,
  emailConsent: normalizer({
    status: (value) => oneOf(value, EMAIL_CONSENT_STATUSES),
    blocked: flagOf,
    importId: filledTextOf,
    refusedBefore: flagOf,
    leftOut: textOf,
    mayRefuse: flagOf,
  }),
  isClaim: flagOf,
  unproven: (value) => (isRecord(value) ? normalizeUnproven(value) : undefined),
})

const normalizeUnproven = normalizer<NonNullable<Conversation['unproven']>>({
  tags: idsOf,
  name: plainTextOf,
})

export function fieldValueOf(value: unknown): FieldValue | undefined {
  if (Array.isArray(value)) return textsOf(value)
  return flagOf(value) ?? numberWritten(value) ?? textOf(value) ?? timeOf(value)?.toISOString()
}

const numberWritten = (value: unknown) => (Number.isFinite(value) ? (value as number) : undefined)

export const isClosed = ({ status }: Pick<Conversation, 'status'>): boolean => status === 'closed'

export const hasLastWord = ({ lastMessage, lastInboundAt }: Conversation): boolean =>
  timestampMs(lastInboundAt) !== 0 && timestampMs(lastMessage.at) === timestampMs(lastInboundAt)

export const participantName = ({ participant, participantId }: Conversation): string =>
  participant.name?.trim() || participantId || ''

/** A message of a thread, or a system line, such as why an auto-reply did not run. */
export interface InboxMessage {
  id: string
  at?: unknown
  /** `in` from the person, `out` from a member or an auto-reply. */
  direction?: string
  /** `system`, `postback`, `referral`, `automated`; anything else is a plain message. */
  kind?: string
  text?: string
  /** Withdrawn by its sender. */
  deleted?: boolean
  context: { type?: string; storyUrl?: string }
  linkButton: { title?: string; url?: string }
  buttons: string[]
  attachments: { type?: string; url?: string }[]
  referral: { ref?: string }
  /** Set if the platform did not deliver the message. */
  failed?: { code?: number }
  /** In a system line: why an auto-reply did not run. */
  code?: string
}

const normalizeAttachment = normalizer<InboxMessage['attachments'][number]>({ type: textOf, url: textOf })
const normalizeFailure = normalizer<{ code?: number }>({ code: numberOf })

export const normalizeMessage = documentNormalizer<InboxMessage>({
  at: timeOf,
  direction: textOf,
  kind: textOf,
  text: textOf,
  deleted: flagOf,
  context: normalizer({ type: textOf, storyUrl: textOf }),
  linkButton: normalizer({ title: textOf, url: textOf }),
  buttons: textsOf,
  attachments: (value) =>
    itemsOf(value, (entry) => (isRecord(entry) ? normalizeAttachment(entry) : undefined)),
  referral: normalizer({ ref: textOf }),
  failed: (value) => (value ? normalizeFailure(value) : undefined),
  code: textOf,
})
