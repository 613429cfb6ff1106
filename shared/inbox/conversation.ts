import {
  createDocumentNormalizer,
  createNormalizer,
  isRecord,
  parseBoolean,
  parseDate,
  parseIds,
  parseList,
  parseMap,
  parseNonEmptyText,
  parseNumber,
  parseOption,
  parseText,
  parseTextOrEmpty,
  parseTexts,
} from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'

const EMAIL_CONSENT_STATUSES = ['pending', 'confirmed', 'unsubscribed'] as const

export type EmailConsentStatus = (typeof EMAIL_CONSENT_STATUSES)[number]

export type FieldValue = string | number | boolean | string[]

/** A contact and their chat: one person on one channel. Only the backend writes this record. */
export interface Conversation {
  id: string
  /** `email` for a contact without a chat. */
  platform: string
  channelId?: string
  participantId?: string
  participant: { name?: string; username?: string }
  source: { type?: string }
  /** Anything but `closed` is open. */
  status?: string
  assignedTo?: string
  unread?: number
  lastMessage: {
    text?: string
    at?: unknown
    deleted?: boolean
  }
  lastInboundAt?: unknown
  inboundCount?: number
  createdAt?: unknown
  updatedAt?: unknown
  /** The person wants no automated messages. */
  optOut?: boolean
  /** Auto-replies are off if `enabled` is false. */
  automation: { enabled?: boolean }
  automationPausedUntil?: unknown
  needsHuman?: boolean
  /** An auto-reply is waiting for the person's e-mail address. */
  awaitingEmail?: boolean
  /** An auto-reply is waiting for the answer to a question. */
  awaitingAnswer?: boolean
  /** An auto-reply is waiting for the person's question, which the AI will answer. */
  aiMode?: boolean
  /** The last time that an auto-reply was not sent, and why. */
  lastSkip: { code?: string; at?: unknown }
  lastFlowId?: string
  lastFlowAt?: unknown
  /** When the person last pressed each tracked link, by the link's code. Null if the stored time is invalid. */
  clicks: Record<string, Date | null>
  tags: string[]
  /** The values of the contact's fields, by key, such as `first_name`. */
  fields: Record<string, FieldValue>
  email?: string
  /** `flow`: the person typed the address in a chat. `form`: in a sign-up form. `manual`: a member entered it. */
  emailSource?: string
  emailConsent: {
    status?: EmailConsentStatus
    /** E-mails to the address bounce. */
    blocked?: boolean
    /** The import that the consent came with. */
    importId?: string
  }
  /** The address was typed in this chat, and its owner has not confirmed it yet. */
  isClaim?: boolean
}

export const normalizeConversation = createDocumentNormalizer<Conversation>({
  platform: parseTextOrEmpty,
  channelId: parseText,
  participantId: parseText,
  participant: createNormalizer({ name: parseText, username: parseText }),
  source: createNormalizer({ type: parseText }),
  status: parseText,
  assignedTo: parseText,
  unread: parseNumber,
  lastMessage: createNormalizer({
    text: parseText,
    at: parseDate,
    deleted: parseBoolean,
  }),
  lastInboundAt: parseDate,
  inboundCount: parseNumber,
  createdAt: parseDate,
  updatedAt: parseDate,
  optOut: parseBoolean,
  automation: createNormalizer({ enabled: parseBoolean }),
  automationPausedUntil: parseDate,
  needsHuman: parseBoolean,
  awaitingEmail: parseBoolean,
  awaitingAnswer: parseBoolean,
  aiMode: parseBoolean,
  lastSkip: createNormalizer({ code: parseText, at: parseDate }),
  lastFlowId: parseText,
  lastFlowAt: parseDate,
  clicks: (value) => parseMap(value, (at) => parseDate(at) ?? null),
  tags: parseIds,
  fields: (value) => parseMap(value, fieldValueOf),
  email: parseText,
  emailSource: parseText,
  emailConsent: createNormalizer({
    status: (value) => parseOption(value, EMAIL_CONSENT_STATUSES),
    blocked: parseBoolean,
    importId: parseNonEmptyText,
  }),
  isClaim: parseBoolean,
})

export function fieldValueOf(value: unknown): FieldValue | undefined {
  if (Array.isArray(value)) return parseTexts(value)
  return parseBoolean(value) ?? finiteNumberOf(value) ?? parseText(value) ?? parseDate(value)?.toISOString()
}

const finiteNumberOf = (value: unknown) => (Number.isFinite(value) ? (value as number) : undefined)

export const isClosed = ({ status }: Pick<Conversation, 'status'>): boolean => status === 'closed'

export const isLastMessageInbound = ({ lastMessage, lastInboundAt }: Conversation): boolean =>
  timestampMs(lastInboundAt) !== 0 && timestampMs(lastMessage.at) === timestampMs(lastInboundAt)

export const participantName = ({ participant, participantId }: Conversation): string =>
  participant.name?.trim() || participantId || ''

/** A message of a thread, or a system line, such as why an auto-reply was not sent. */
export interface InboxMessage {
  id: string
  at?: unknown
  /** `in` from the person, otherwise `out`. */
  direction?: string
  /**
   * `system`: a system line. `postback`: the person pressed a button. `referral`: the person came through a link.
   * `automated`: an auto-reply wrote it. Anything else is a plain message.
   */
  kind?: string
  text?: string
  /** Withdrawn by its sender. */
  deleted?: boolean
  context: { type?: string; storyUrl?: string }
  linkButton: { title?: string; url?: string }
  /** The labels of buttons that send an answer. */
  buttons: string[]
  attachments: { type?: string; url?: string }[]
  /** `ref` is the code in the link that brought the person to the chat. */
  referral: { ref?: string }
  /** Set if the platform did not deliver the message. */
  failed?: { code?: number }
  /** In a system line: why an auto-reply was not sent. */
  code?: string
}

const normalizeAttachment = createNormalizer<InboxMessage['attachments'][number]>({
  type: parseText,
  url: parseText,
})
const normalizeFailure = createNormalizer<{ code?: number }>({ code: parseNumber })

export const normalizeMessage = createDocumentNormalizer<InboxMessage>({
  at: parseDate,
  direction: parseText,
  kind: parseText,
  text: parseText,
  deleted: parseBoolean,
  context: createNormalizer({ type: parseText, storyUrl: parseText }),
  linkButton: createNormalizer({ title: parseText, url: parseText }),
  buttons: parseTexts,
  attachments: (value) =>
    parseList(value, (entry) => (isRecord(entry) ? normalizeAttachment(entry) : undefined)),
  referral: createNormalizer({ ref: parseText }),
  failed: (value) => (value ? normalizeFailure(value) : undefined),
  code: parseText,
})
