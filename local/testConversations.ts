/*
 * Fills a workspace's inbox with sample contacts, some with a dialogue and some with only an
 * e-mail address. `addConversations` gathers what the writes share in a `Salon`, and the other
 * functions turn that and a running number into records, all stored in one commit. Everything that
 * varies, such as platform, state, tags and age, is derived from the number and not from chance,
 * so the same number gives the same kind of contact each time.
 */
import { DAY_MS, MINUTE_MS } from '../shared/durations.ts'
import { fieldTypeOf } from '../shared/inbox/fieldDef.ts'
import { TAG_COLORS } from '../shared/inbox/tag.ts'
import type { MainLanguage } from '../shared/locales.ts'
import { normalizeMember } from '../shared/workspaces/members.ts'
import { mayEdit } from '../shared/workspaces/roles.ts'
import { formatMessagePreview } from './backend/inbox/formatMessagePreview.ts'
import { conversationIdOf } from './backend/inbox/receiveMessage.ts'
import { type RecordData, setRecord } from './documents/records.ts'
import type { Write } from './documents/writes.ts'
import { mainLanguageOf } from './language.ts'
import { createPerson } from './platforms/person.ts'
import { createSampleName, pickCyclic } from './platforms/sampleNames.ts'
import { samplePortraitUrl } from './platforms/samplePicture.ts'
import type { Services } from './services.ts'
import { DIALOGUES, FIELD_LABELS, SAVED_REPLIES, TAG_NAMES } from './testDialogues.ts'

interface ContactCounts {
  conversations: number
  /**
   * These contacts have no messages. They come on top of `conversations`.
   */
  emailOnly?: number
}

interface Salon {
  wsId: string
  workspace: string
  lang: MainLanguage
  now: number
  origin: string
  /**
   * Ids of the members whose role may edit; conversations are assigned to these alone.
   */
  members: string[]
}

/** The conversations belong to the channels `instagram1` and `facebook1`, which `sampleChannelWrites` creates. */
export function addConversations(
  { records, clock, origin }: Services,
  wsId: string,
  { conversations, emailOnly = 0 }: ContactCounts,
): void {
  const workspace = `workspaces/${wsId}`
  const members = records
    .list(`${workspace}/members`)
    .filter((member) => mayEdit(normalizeMember(member, member.id).role))
    .map(({ id }) => id)
  const salon = {
    wsId,
    workspace,
    lang: mainLanguageOf(records, workspace),
    now: clock.now(),
    origin,
    members,
  }
  // The numbers of the e-mail contacts continue after the conversations: with 20 conversations,
  // the first one is `email20`. Starting again at 0 would repeat the same names and addresses.
  records.commit([
    ...settingWrites(salon),
    ...Array.from({ length: conversations }, (_, number) => conversationWrites(salon, number)).flat(),
    ...Array.from({ length: emailOnly }, (_, number) => emailContactWrite(salon, conversations + number)),
  ])
}

/**
 * Keys of `FIELD_LABELS` that are missing here, such as `phone`, leave the type to
 * `fieldTypeOf(undefined)`.
 */
const FIELD_TYPES: Record<string, string> = {
  visits: 'number',
  next_visit: 'datetime',
  since: 'date',
  products: 'list',
  sms: 'boolean',
}

function settingWrites({ workspace, lang, now }: Salon): Write[] {
  const createdAt = new Date(now)
  return [
    ...Object.entries(TAG_NAMES[lang]).map(([id, name], index) =>
      setRecord(`${workspace}/tags/${id}`, {
        name,
        folder: '',
        color: pickCyclic(TAG_COLORS, index),
        createdAt,
      }),
    ),
    ...Object.entries(FIELD_LABELS[lang]).map(([key, label]) =>
      setRecord(`${workspace}/fieldDefs/${key}`, { label, type: fieldTypeOf(FIELD_TYPES[key]), createdAt }),
    ),
    ...SAVED_REPLIES[lang].map((reply, index) =>
      setRecord(`${workspace}/savedReplies/reply${index}`, { ...reply, createdAt }),
    ),
  ]
}

/**
 * Spread over the finished conversation, so a state may add fields or replace them. The empty ones
 * keep most conversations ordinary. There are 11 states and 10 dialogues, so a dialogue meets
 * another state in the next round.
 */
const CONVERSATION_STATES: RecordData[] = [
  {},
  {},
  { needsHuman: true },
  {},
  { automation: { enabled: false } },
  {},
  { optOut: true },
  {},
  { awaitingEmail: true },
  {},
  {},
]

function conversationWrites(salon: Salon, number: number): Write[] {
  const { wsId, workspace, lang, now, origin, members } = salon
  // Numbers 2, 5, 8 and so on go to Facebook, the rest to Instagram.
  const platform = number % 3 === 2 ? 'facebook' : 'instagram'
  const { participantId, name, username } = createPerson(createSampleName(number).join(' '))
  const writer = { wsId, channelId: `${platform}1`, platform, participantId }
  const path = `${workspace}/conversations/${conversationIdOf(writer)}`

  // Gaps widen with the number, so the inbox has both fresh and old conversations: number 0 ended
  // 4 minutes ago, number 1 29 minutes ago and number 10 503 minutes ago.
  const lastAt = now - (4 + Math.round(25 * number ** 1.3)) * MINUTE_MS
  const lines = pickCyclic(DIALOGUES[lang], number)
  const messages = lines.map((line, index) => {
    // Counts back from the end, 7 minutes a line: three lines are sent 14, 7 and 0 minutes before
    // `lastAt`.
    const at = new Date(lastAt - (lines.length - 1 - index) * 7 * MINUTE_MS)
    // `about` is only an instruction for this function, so it is taken out and not stored with the
    // message.
    const { about, ...message } = typeof line === 'string' ? { text: line, kind: undefined } : line
    const url = samplePortraitUrl(origin, number)
    const attachments = about === 'picture' ? [{ type: 'image', url }] : undefined
    const context = about === 'story' ? { type: 'story_reply', storyUrl: url } : undefined
    // `in` comes before the spread, so a line with its own direction keeps it.
    return { direction: 'in', ...message, attachments, context, at }
  })
  const inbound = messages.filter(({ direction }) => direction === 'in')
  // The preview passes over system lines, which may have an empty text.
  const last = messages.findLast(({ kind }) => kind !== 'system')
  // Counts the messages after the last outgoing one. For two incoming lines and no answer, the
  // index is -1 and the count 2 - 1 + 1 = 2.
  const unansweredCount = messages.length - 1 - messages.findLastIndex(({ direction }) => direction === 'out')
  // Only answered conversations can be closed, and the first six stay open. Number 7 is closed if
  // answered; number 6 is not, being divisible by 3.
  const isClosed = unansweredCount === 0 && number > 5 && number % 3 > 0

  // The spreads come last, so the state and the contact data win over the fields above. Every
  // fourth conversation, from number 1, has an assignee: 1, 5 and 9 take members 0, 1 and 2.
  return [
    setRecord(path, {
      platform,
      channelId: writer.channelId,
      participantId,
      // For some people, the platform provides no name.
      participant: number % 37 === 36 ? {} : { name, username },
      source: { type: pickCyclic(['dm', 'story_reply', 'comment', 'dm', 'ref_link'], number) },
      status: isClosed ? 'closed' : 'open',
      assignedTo: number % 4 === 1 ? pickCyclic(members, (number - 1) / 4) : null,
      unread: number < 40 ? unansweredCount : 0,
      inboundCount: inbound.length,
      lastInboundAt: inbound.at(-1)?.at,
      lastMessage: {
        text: formatMessagePreview(last, lang),
        at: last?.at,
      },
      createdAt: messages[0]?.at,
      updatedAt: new Date(lastAt),
      ...pickCyclic(CONVERSATION_STATES, number),
      ...contactData(salon, number),
    }),
    ...messages.map((message, index) => setRecord(`${path}/messages/m${index}`, message)),
  ]
}

/**
 * Dated at least 30 days back. `emailData` is spread again because `contactData` leaves the
 * address out for some numbers, and these contacts must have one.
 */
function emailContactWrite(salon: Salon, number: number): Write {
  const at = new Date(salon.now - 30 * DAY_MS - number * MINUTE_MS)
  return setRecord(`${salon.workspace}/conversations/email${number}`, {
    platform: 'email',
    channelId: 'email',
    source: { type: pickCyclic(['import', 'form'], number) },
    status: 'open',
    createdAt: at,
    updatedAt: at,
    ...contactData(salon, number),
    ...emailData(number),
  })
}

function contactData({ lang, now }: Salon, number: number): RecordData {
  const [first_name, last_name] = createSampleName(number)
  // Number 0 gets the first and the fifth tag, number 1 only the fourth.
  const tags = Object.keys(TAG_NAMES[lang]).filter((_, index) => (number + index) % 4 === 0)
  // Two in five contacts, such as 3 and 4, have tags but no fields or address.
  if (number % 5 > 2) return { tags }
  const month = String(1 + (number % 12)).padStart(2, '0')
  // Odd numbers have a full birthday and even ones only month and day: 5 gives `1965-06-14`, 6
  // gives `07-21`.
  const fields = {
    first_name,
    last_name,
    phone: `070-174 06 ${String(5 + (number % 95)).padStart(2, '0')}`,
    birthday: number % 2 ? `19${60 + (number % 40)}-${month}-14` : `${month}-21`,
    visits: number % 30,
    since: `20${15 + (number % 11)}-${month}-01`,
    sms: number % 2 === 0,
    ...(number % 3 === 0 && {
      next_visit: new Date(now + (1 + (number % 40)) * DAY_MS).toISOString(),
      products: ['Schampo', 'Olja', 'Balsam'].slice(number % 3),
    }),
  }
  return { tags, fields, ...emailData(number) }
}

const EMAIL_STATES: RecordData[] = [
  { emailSource: 'flow', emailConsent: { status: 'confirmed' } },
  { emailSource: 'manual' },
  { emailSource: 'form', emailConsent: { status: 'confirmed' } },
  { emailSource: 'manual', emailConsent: { status: 'pending' } },
  { emailSource: 'flow', emailConsent: { status: 'unsubscribed' } },
  { emailSource: 'form', emailConsent: { status: 'confirmed', blocked: true } },
  { emailSource: 'flow' },
]

/**
 * The address uses the same sample name as the conversation of that number, so both belong to one
 * person.
 */
const emailData = (number: number): RecordData => ({
  email: `${createPerson(createSampleName(number).join(' ')).username}@example.com`,
  ...pickCyclic(EMAIL_STATES, number),
})
