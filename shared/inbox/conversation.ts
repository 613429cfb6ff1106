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

/** Whether a person agreed to the workspace's e-mails. Missing: nobody has asked. */
export const EMAIL_CONSENT_STATUSES = ['pending', 'confirmed', 'unsubscribed'] as const

export type EmailConsentStatus = (typeof EMAIL_CONSENT_STATUSES)[number]

export type FieldValue = string | number | boolean | string[]

/** The contact record, and the chat with them: one person on one channel. The backend writes it. */
export interface Conversation {
  id: string
  /** `email` for somebody who is known by an address only, and has no messages. */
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
   * `isOurs` when a member or an auto-reply wrote it. `unansweredAt` is when the person wrote what nobody has answered;
   * null when nothing is open.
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
  /** When the person pressed which tracked link, by its code. */
  clicks: Record<string, Date | null>
  tags: string[]
  /** By the keys of the workspace's contact fields. */
  fields: Record<string, FieldValue>
  email?: string
  emailSource?: string
  emailConsent: {
    status?: EmailConsentStatus
    blocked?: boolean
    /** The import that the answer came with. */
    importId?: string
    /** Their no from before they had this address, as long as nothing is known of it. */
    refusedBefore?: boolean
    /** What an imported list had against e-mails to them, until they have been asked; empty if nobody knows. */
    leftOut?: string
    /** They may have written that they want none. Until a member has decided, none go out. */
    mayRefuse?: boolean
  }
  /** Whoever writes in this chat has typed the address, and has not shown yet that the mailbox is theirs. */
  isClaim?: boolean
  /** What came with a sign-up that nobody has confirmed yet. */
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

/** Whether the person had the last word. */
export const hasLastWord = ({ lastMessage, lastInboundAt }: Conversation): boolean =>
  timestampMs(lastInboundAt) !== 0 && timestampMs(lastMessage.at) === timestampMs(lastInboundAt)

/** What a person is called where their messages are read. */
export const participantName = ({ participant, participantId }: Conversation): string =>
  participant.name?.trim() || participantId || ''

/** One message of a thread, or a line in which the system tells what it did. */
export interface InboxMessage {
  id: string
  at?: unknown
  /** `out` is the workspace's, written by a member or an auto-reply. */
  direction?: string
  /** `system`, `postback`, `referral`, `automated`; anything else is a plain message. */
  kind?: string
  text?: string
  /** Withdrawn by whoever sent it. */
  deleted?: boolean
  context: { type?: string; storyUrl?: string }
  linkButton: { title?: string; url?: string }
  buttons: string[]
  attachments: { type?: string; url?: string }[]
  referral: { ref?: string }
  /** The platform has not delivered it. */
  failed?: { code?: number }
  /** Of a system line: why an auto-reply did not run. */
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
