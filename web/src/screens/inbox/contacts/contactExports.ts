/*
 * Turns contacts into CSV text in two forms: a full spreadsheet with one row per contact, and a
 * list for Mailchimp with one row per address. Both build rows as objects keyed by column name and
 * leave the quoting to `buildCsv`. Ids of tags, channels and members are replaced by readable
 * names from `ContactNames`. The Mailchimp export first collects the unsubscribed addresses, then
 * merges contacts that share an address, and only then formats the rows.
 */
import { buildCsv } from '../../../../../shared/buildCsv.ts'
import {
  contactEngagement,
  contactFullName,
  contactSource,
} from '../../../../../shared/inbox/contactFilter.ts'
import { type Conversation, isClosed, participantName } from '../../../../../shared/inbox/conversation.ts'
import type { ContactNames } from './useContactLookups.ts'

/**
 * The order here is the order of the columns in the file. A name added here also changes the
 * column of a custom field with the same key, through `columnOfField`.
 */
const CONTACT_EXPORT_COLUMNS = [
  'name',
  'platform',
  'channel',
  'email',
  'tags',
  'status',
  'assignedTo',
  'lastMessageAt',
  'createdAt',
  'optOut',
  'source',
  'engagement',
]

/** A field with the key `source` gets the column `field_source`, because `source` is a fixed column. */
const columnOfField = (key: string) => (CONTACT_EXPORT_COLUMNS.includes(key) ? `field_${key}` : key)

const MAILCHIMP_COLUMNS = ['Email Address', 'First Name', 'Last Name', 'Birthday', 'Tags', 'Instagram']

export function buildContactsCsv(contacts: readonly Conversation[], names: ContactNames): string {
  const { channels, members, fieldDefs } = names
  const rows = contacts.map((contact) => {
    const { platform, channelId = '', email, assignedTo = '', fields } = contact
    const source = contactSource(contact)
    // A channel or member that can't be looked up is written as its id, so the information is not
    // lost. `lastMessageAt` falls back to `updatedAt`, except for imports, where that date doesn't
    // stand for a message.
    return {
      name: contactFullName(contact) || participantName(contact),
      platform,
      channel: channels[channelId]?.name || channelId,
      email,
      tags: tagNames(contact.tags, names),
      status: isClosed(contact) ? 'closed' : 'open',
      assignedTo: members[assignedTo]?.email || assignedTo,
      lastMessageAt: contact.lastMessage.at ?? (source === 'import' ? undefined : contact.updatedAt),
      createdAt: contact.createdAt,
      optOut: contact.optOut ? 'yes' : 'no',
      source,
      engagement: contactEngagement(contact),
      ...Object.fromEntries(fieldDefs.map(({ id }) => [columnOfField(id), fields[id]])),
    }
  })
  // Uses `columnOfField` just as the rows do; the keys must agree, or the values of a renamed
  // field would not be found.
  const columns = [...CONTACT_EXPORT_COLUMNS, ...fieldDefs.map(({ id }) => columnOfField(id))]
  // `safe` stops spreadsheet programs from running values as formulas.
  return buildCsv(rows, columns, { safe: true })
}

/**
 * Exports `contacts`, with one row for each e-mail address. Leaves out an address if any of `allContacts` with
 * it has unsubscribed.
 */
export function buildMailchimpCsv(
  contacts: readonly Conversation[],
  allContacts: readonly Conversation[],
  names: ContactNames,
): { text: string; count: number } {
  // Built from `allContacts`, because the contact that unsubscribed may be outside the exported
  // selection while another with the same address is inside it.
  const unsubscribed = new Set(
    allContacts.filter(({ emailConsent }) => emailConsent.status === 'unsubscribed').map(addressKey),
  )
  // A `Map` keeps the place of a key when its value is replaced, so a merged person stays where
  // the address first appeared.
  const people = new Map<string, Conversation>()
  for (const contact of contacts) {
    const key = addressKey(contact)
    // Contacts without an address are skipped here; otherwise they would all share one key and be
    // merged into one person.
    if (!key || unsubscribed.has(key)) continue
    const sameAddress = people.get(key)
    people.set(key, sameAddress ? mergeContacts(sameAddress, contact) : contact)
  }
  const rows = [...people.values()].map((person) => ({
    'Email Address': person.email,
    'First Name': person.fields.first_name,
    'Last Name': person.fields.last_name,
    Birthday: formatBirthday(person.fields.birthday),
    Tags: tagNames(person.tags, names).join(', '),
    Instagram: instagramName(person),
  }))
  return { text: buildCsv(rows, MAILCHIMP_COLUMNS), count: rows.length }
}

const addressKey = ({ email }: Conversation) => email?.toLowerCase()

/**
 * The earlier contact wins, and the later one only fills fields that are missing, null or an empty
 * text; 0 and false count as filled. Everything else, such as the platform and participant, comes
 * from the earlier contact. Returns a new object, so the contacts passed in are not changed.
 */
function mergeContacts(person: Conversation, other: Conversation): Conversation {
  const missingFields = Object.entries(other.fields).filter(([key]) => (person.fields[key] ?? '') === '')
  return {
    ...person,
    tags: [...new Set([...person.tags, ...other.tags])],
    fields: { ...person.fields, ...Object.fromEntries(missingFields) },
  }
}

/**
 * Takes the month and day from the end of the text, so `1990-07-09` gives `07/09`. A missing
 * birthday becomes the text `undefined`, which doesn't match and gives an empty cell.
 */
const formatBirthday = (birthday: unknown) =>
  /(\d\d)-(\d\d)$/.exec(String(birthday))?.slice(1).join('/') ?? ''

function instagramName({ platform, participant }: Conversation): string {
  if (platform !== 'instagram') return ''
  return participant.username ? `@${participant.username}` : (participant.name ?? '')
}

/**
 * `flatMap` removes the empty list that stands for an unknown tag, so `vip`, `deleted`, `gym`
 * gives only `VIP` and `Gym`.
 */
const tagNames = (ids: readonly string[], { tags }: ContactNames) => ids.flatMap((id) => tags[id]?.name ?? [])
