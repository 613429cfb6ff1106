/*
 * Decides which contacts a filter selects. Input of any shape is first normalized to a full
 * `ContactFilter`, in which an empty or false value means no condition. `createContactMatcher`
 * then prepares what is the same for all contacts and returns a function that tests one contact
 * against the conditions in use. The lower half derives what those conditions compare: source,
 * engagement, month of birth and searchable text, the last of which is cached for each contact
 * object.
 */
import { DAY_MS } from '../durations.ts'
import { isRecord, parseOption, toRecord, trimTo } from '../stored.ts'
import { timestampMs } from '../timestampMs.ts'
import { DEFAULT_TIMEZONE } from '../workspaces/workspaces.ts'
import { type Conversation, type FieldValue, isClosed, normalizeConversation } from './conversation.ts'

/** Selects the contacts that meet all conditions. Empty and false conditions are ignored. */
export interface ContactFilter {
  q: string
  tagId: string
  /** `email` for contacts with only an e-mail address. */
  channelId: string
  status: 'open' | 'closed' | ''
  hasEmail: boolean
  source: ContactSource | ''
  engagement: Engagement | ''
  birthday: (typeof BIRTHDAY_FILTERS)[number] | ''
}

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

type ContactSource = (typeof CONTACT_SOURCES)[number]
export type Engagement = (typeof ENGAGEMENT_LEVELS)[number]

const MAX_TEXT_LENGTH = 100

/**
 * Never fails: each unusable value becomes the empty one, which widens the selection.
 * `isContactFilter` finds out whether that has happened.
 */
export function normalizeContactFilter(value: unknown): ContactFilter {
  const stored = toRecord(value)
  return {
    q: trimTo(stored.q, MAX_TEXT_LENGTH),
    tagId: trimTo(stored.tagId, MAX_TEXT_LENGTH),
    channelId: trimTo(stored.channelId, MAX_TEXT_LENGTH),
    status: parseOption(stored.status, ['open', 'closed']) ?? '',
    hasEmail: stored.hasEmail === true,
    source: parseOption(stored.source, CONTACT_SOURCES) ?? '',
    engagement: parseOption(stored.engagement, ENGAGEMENT_LEVELS) ?? '',
    birthday: parseOption(stored.birthday, BIRTHDAY_FILTERS) ?? '',
  }
}

/**
 * Whether each condition is valid. If not, don't use the filter: `normalizeContactFilter` drops invalid conditions, so
 * the filter would select too many contacts.
 */
export function isContactFilter(value: unknown): boolean {
  // A condition is valid if normalizing leaves it as it was. So a text with spaces around it or
  // over 100 characters is invalid too, and so is an unknown name with a value.
  const normalized: Record<string, unknown> = { ...normalizeContactFilter(value) }
  return (
    isRecord(value) &&
    Object.entries(value).every(([name, condition]) => !condition || normalized[name] === condition)
  )
}

interface MatchOptions {
  now?: number
  timeZone?: string
}

/** For one contact as stored. To filter many, use `createContactMatcher`. */
export function contactMatchesFilter(contact: unknown, filter: unknown, options?: MatchOptions): boolean {
  return isRecord(contact) && createContactMatcher(filter, options)(normalizeConversation(contact, ''))
}

/**
 * The filter is read once and `now` is fixed here, so a matcher kept for long goes on judging
 * engagement and birthdays by its time of creation.
 */
export function createContactMatcher(
  value: unknown,
  { now = Date.now(), timeZone = DEFAULT_TIMEZONE }: MatchOptions = {},
): (contact: Conversation) => boolean {
  const filter = normalizeContactFilter(value)
  const query = filter.q.toLowerCase()
  const thisMonth = filter.birthday ? monthInZone(now, timeZone) : 0
  // The remainder takes December round to January: 12 % 12 + 1 is 1, while 5 % 12 + 1 is 6.
  const month = filter.birthday === 'next_month' ? (thisMonth % 12) + 1 : thisMonth
  // The type demands one condition for each field of `ContactFilter`, so a new field doesn't
  // compile until it has a test here.
  const conditions: Record<keyof ContactFilter, (contact: Conversation) => boolean> = {
    q: (contact) => searchTextOf(contact).includes(query),
    tagId: ({ tags }) => tags.includes(filter.tagId),
    channelId: ({ channelId }) => channelId === filter.channelId,
    // Anything not closed counts as open, including contacts without a status.
    status: (contact) => isClosed(contact) === (filter.status === 'closed'),
    hasEmail: ({ email }) => Boolean(email),
    source: (contact) => contactSource(contact) === filter.source,
    engagement: (contact) => contactEngagement(contact, now) === filter.engagement,
    // A contact without a readable birthday has null here, which equals no month.
    birthday: (contact) => birthdayMonth(contact) === month,
  }
  // Keeps only the conditions that the filter fills in. The others would fail contacts wrongly: an
  // empty `tagId`, for example, is hardly in anybody's tags.
  const active = Object.entries(conditions).flatMap(([name, isMet]) =>
    filter[name as keyof ContactFilter] ? isMet : [],
  )
  // `every` is true for an empty list, so a filter without conditions selects everybody.
  return (contact) => active.every((isMet) => isMet(contact))
}

export const contactSource = ({ source }: Conversation): ContactSource =>
  parseOption(source.type, CONTACT_SOURCES) ?? 'dm'

export function contactEngagement(contact: Conversation, now = Date.now()): Engagement {
  const at = timestampMs(contact.lastInboundAt)
  // Without a time of the last message a contact is cold, even with clicks or a high count.
  if (!at) return 'cold'
  const days = (now - at) / DAY_MS
  // Three messages or one click make a contact active. Activity matters only in the first week:
  // after 5 days it is hot if active and otherwise warm, after 10 days warm either way.
  const isActive = (contact.inboundCount ?? 0) >= 3 || Object.keys(contact.clicks).length > 0
  if (days <= 7 && isActive) return 'hot'
  return days <= 30 ? 'warm' : 'cold'
}

/**
 * Fields can hold numbers and lists as well, so only texts that aren't blank take part. With one
 * name missing, no stray space is left.
 */
export const contactFullName = ({ fields }: Conversation): string =>
  [fields.first_name, fields.last_name].filter((name) => typeof name === 'string' && name.trim()).join(' ')

const formatValue = (value: FieldValue | undefined): string =>
  Array.isArray(value) ? value.join(' ') : String(value ?? '')

/** Birthdays are stored as `YYYY-MM-DD` or `MM-DD`. */
function birthdayMonth({ fields }: Conversation): number | null {
  // Without a match this is `Number(undefined)`, NaN, which fails both comparisons below and so
  // gives null. The same goes for a month such as 13.
  const month = Number(/(\d\d)-\d\d$/.exec(formatValue(fields.birthday))?.[1])
  return month >= 1 && month <= 12 ? month : null
}

function monthInZone(time: number, timeZone: string): number {
  try {
    // The locale is fixed because `Number` must be able to read the result, plain digits such as
    // '5'.
    return Number(new Intl.DateTimeFormat('en', { month: 'numeric', timeZone }).format(time))
  } catch {
    // `Intl.DateTimeFormat` throws on an unknown time zone. UTC then decides, and `getUTCMonth`
    // counts from 0.
    return new Date(time).getUTCMonth() + 1
  }
}

/** The searchable text of each contact, cached because every key press searches all contacts. */
const searchTexts = new WeakMap<Conversation, string>()

/**
 * The cache goes by the object, so a contact changed in place would still be found by its old
 * text. Changes need a new object.
 */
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
      ...Object.values(fields).map(formatValue),
    ]
      .join(' ')
      .toLowerCase()
  searchTexts.set(contact, text)
  return text
}
