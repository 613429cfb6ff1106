import { DAY_MS } from '../durations.ts'
import { isRecord, oneOf, recordOf, shortTextOf } from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'
import { DEFAULT_TIMEZONE } from '../workspaces/workspaces.ts'
import { type Conversation, type FieldValue, isClosed, normalizeConversation } from './conversation.ts'

/** How a person first reached the workspace. */
export const CONTACT_SOURCES = [
  'comment',
  'story_reply',
  'story_mention',
  'ref_link',
  'dm',
  'import',
  'form',
] as const

export const ENGAGEMENT_LEVELS = ['hot', 'warm', 'cold'] as const

export const BIRTHDAY_FILTERS = ['this_month', 'next_month'] as const

export type ContactSource = (typeof CONTACT_SOURCES)[number]
export type Engagement = (typeof ENGAGEMENT_LEVELS)[number]

/** Which contacts belong to a list. What is empty or false asks for nothing. */
export interface ContactFilter {
  /** Any part of what is known of a person. */
  q: string
  tagId: string
  /** `email` for those who are known by an address only. */
  channelId: string
  status: 'open' | 'closed' | ''
  hasEmail: boolean
  /** Since a week at most. */
  isNew: boolean
  source: ContactSource | ''
  engagement: Engagement | ''
  birthday: (typeof BIRTHDAY_FILTERS)[number] | ''
}

const TEXT_LENGTH = 100

export function normalizeContactFilter(value: unknown): ContactFilter {
  const stored = recordOf(value)
  return {
    q: shortTextOf(stored.q, TEXT_LENGTH),
    tagId: shortTextOf(stored.tagId, TEXT_LENGTH),
    channelId: shortTextOf(stored.channelId, TEXT_LENGTH),
    status: oneOf(stored.status, ['open', 'closed']) ?? '',
    hasEmail: stored.hasEmail === true,
    isNew: stored.isNew === true,
    source: oneOf(stored.source, CONTACT_SOURCES) ?? '',
    engagement: oneOf(stored.engagement, ENGAGEMENT_LEVELS) ?? '',
    birthday: oneOf(stored.birthday, BIRTHDAY_FILTERS) ?? '',
  }
}

/** Whether all that it asks for can be read. What can't be would leave in more people than were meant. */
export function isContactFilter(value: unknown): boolean {
  const known: Record<string, unknown> = { ...normalizeContactFilter(value) }
  return isRecord(value) && Object.entries(value).every(([name, asked]) => !asked || known[name] === asked)
}

interface MatchOptions {
  now?: number
  timeZone?: string
}

/** Whether a contact, as it is stored, belongs to a filter's list. */
export function contactMatchesFilter(contact: unknown, filter: unknown, options?: MatchOptions): boolean {
  return isRecord(contact) && contactMatcher(filter, options)(normalizeConversation(contact, ''))
}

/** The same rule for many contacts. */
export function contactMatcher(
  filter: unknown,
  { now = Date.now(), timeZone = DEFAULT_TIMEZONE }: MatchOptions = {},
): (contact: Conversation) => boolean {
  const { q, tagId, channelId, status, hasEmail, isNew, source, engagement, birthday } =
    normalizeContactFilter(filter)
  const wanted = q.toLowerCase()
  const thisMonth = birthday ? monthInZone(now, timeZone) : 0
  const month = birthday === 'next_month' ? (thisMonth % 12) + 1 : thisMonth
  return (contact) =>
    (!wanted || searchTextOf(contact).includes(wanted)) &&
    (!tagId || contact.tags.includes(tagId)) &&
    (!channelId || contact.channelId === channelId) &&
    (!status || isClosed(contact) === (status === 'closed')) &&
    (!hasEmail || Boolean(contact.email)) &&
    (!isNew || timestampMs(contact.createdAt) >= now - 7 * DAY_MS) &&
    (!source || contactSource(contact) === source) &&
    (!engagement || contactEngagement(contact, now) === engagement) &&
    (!birthday || birthdayMonth(contact) === month)
}

/** Somebody with no source that is known here wrote a direct message. */
export const contactSource = ({ source }: Conversation): ContactSource =>
  oneOf(source.type, CONTACT_SOURCES) ?? 'dm'

/** How much a person has to do with the workspace these days. */
export function contactEngagement(contact: Conversation, now = Date.now()): Engagement {
  const at = timestampMs(contact.lastInboundAt)
  if (!at) return 'cold'
  const days = (now - at) / DAY_MS
  const isKeen = (contact.inboundCount ?? 0) >= 3 || Object.keys(contact.clicks).length > 0
  if (days <= 7 && isKeen) return 'hot'
  return days <= 30 ? 'warm' : 'cold'
}

export const contactFullName = ({ fields }: Conversation): string =>
  [fields.first_name, fields.last_name].filter((name) => typeof name === 'string' && name.trim()).join(' ')

const valueText = (value: FieldValue | undefined): string =>
  Array.isArray(value) ? value.join(' ') : String(value ?? '')

/** A birthday is stored with or without its year. */
function birthdayMonth({ fields }: Conversation): number | null {
  const month = Number(/(\d\d)-\d\d$/.exec(valueText(fields.birthday))?.[1])
  return month >= 1 && month <= 12 ? month : null
}

function monthInZone(time: number, timeZone: string): number {
  try {
    return Number(new Intl.DateTimeFormat('en', { month: 'numeric', timeZone }).format(time))
  } catch {
    return new Date(time).getUTCMonth() + 1
  }
}

/** What a search looks through, memoized: thousands of contacts are searched at every key press. */
const searchTexts = new WeakMap<Conversation, string>()

function searchTextOf(contact: Conversation): string {
  const { participant, participantId, email, fields } = contact
  const text =
    searchTexts.get(contact) ??
    [
      contactFullName(contact),
      participant.name,
      participant.username,
      email,
      participantId,
      ...Object.values(fields).map(valueText),
    ]
      .join(' ')
      .toLowerCase()
  searchTexts.set(contact, text)
  return text
}
