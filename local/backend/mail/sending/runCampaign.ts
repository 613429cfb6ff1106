import { setImmediate, setTimeout } from 'node:timers/promises'
import { contactMatcher, isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { Campaign } from '../../../../shared/mail/campaign.ts'
import { collectMergeTags } from '../../../../shared/mail/document/mailMarkup.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { plainTextOf, recordOf, timeOf } from '../../../../shared/stored.ts'
import type { Job } from '../../../background.ts'
import { addToRecord, mergeRecord, setRecord, workspaceOf } from '../../../documents/records.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { AddressBook, type Addressee, inTurn } from './addressBook.ts'
import { campaignAt, campaignWrite, errorsIn, type StoredCampaign } from './campaignRecord.ts'
import { linksOf } from './drawMail.ts'
import { letterOf } from './letter.ts'
import {
  beginning,
  dailyRoom,
  daysLater,
  heldReason,
  SAMPLE_SIZE,
  sendingStandingOf,
  sentTodayWrite,
  standingPath,
  zoneIn,
} from './sendingStanding.ts'
import { letterPath, mailIdOf, mailsPath, type SentMail } from './sentRecords.ts'
import { hoursBetween, tallyWrite } from './tally.ts'

/** How many get it at once, and how long the next wait: somebody may want to stop it. */
const PORTION = 125
const PORTION_MS = 125

const SAMPLE_WAIT_MS = 2 * 3_600_000

/** Takes an e-mail from its time until everybody has it, also after a restart: all that it goes by is stored. */
export const campaignJob = (services: Services): Job => ({
  path: /^workspaces\/[^/]+\/campaigns\/[^/]+$/,
  dueAt({ status, scheduledAt, send }) {
    if (status === 'scheduled') return timeOf(scheduledAt)?.getTime()
    if (status !== 'preparing' && status !== 'sending') return undefined
    const { waiting } = recordOf(send)
    if (!waiting) return 0
    return timeOf(recordOf(waiting).until)?.getTime()
  },
  async run(path, stopping) {
    while (!stopping.aborted && (await goOn(services, path))) {
      await setTimeout(PORTION_MS, undefined, { signal: stopping }).catch(() => {})
    }
  },
})

let lastTurn = Promise.resolve()

/** On Friday at ten many e-mails are due: what else the server is asked comes between their portions. */
const nextTurn = (): Promise<void> => (lastTurn = lastTurn.then(() => setImmediate()))

/** The next step of an e-mail. False where there is none, or not yet. */
async function goOn(services: Services, path: string): Promise<boolean> {
  await nextTurn()
  const { records, clock } = services
  const campaign = campaignAt(records, path)
  if (!campaign) return false
  const { status, scheduledAt, send } = campaign
  if (status === 'scheduled') {
    if ((scheduledAt?.getTime() ?? 0) > clock.now()) return false
    records.commit([campaignWrite(path, { status: 'preparing' })])
    return true
  }
  if (status !== 'preparing' && status !== 'sending') return false
  if ((send.waiting?.until?.getTime() ?? 0) > clock.now()) return false
  const reason = heldReason(records, workspaceOf(path))
  if (reason) {
    records.commit([campaignWrite(path, { send: { waiting: { reason } } })])
    return false
  }
  return status === 'preparing' ? prepare(services, path, campaign) : sendPortion(services, path, campaign)
}

/** Finds everybody who gets it, and notes what is the same in all their mails. */
async function prepare(
  services: Services,
  path: string,
  { content, isApproved }: StoredCampaign,
): Promise<boolean> {
  const { records, documents, clock } = services
  const workspace = workspaceOf(path)
  if (errorsIn(services, path, content) > 0) {
    records.commit([
      campaignWrite(path, { ...pausedFor('checks'), pausedFrom: 'preparing', send: undefined }),
    ])
    return false
  }
  const before = documents.get(path)
  const { mailboxes } = await inTurn(workspace, () =>
    new AddressBook(services, workspace).everybody(groupOf(services, path)),
  )
  // Somebody has paused or stopped it meanwhile, or it is another e-mail by now.
  if (documents.get(path) !== before) return true
  if (mailboxes.length === 0) {
    records.commit([campaignWrite(path, failed(services))])
    return false
  }
  // More people may have said yes since it was scheduled.
  if (beginning(records, workspace, mailboxes.length).hasReview && !isApproved) {
    records.commit([campaignWrite(path, { status: 'review', prep: { mailable: mailboxes.length } })])
    return false
  }
  const { countsOpens } = sendingStandingOf(records, workspace)
  const letter = letterOf(records, workspace)
  records.commit([
    ...portionsOf(mailboxes).map((portion, index) =>
      setRecord(`${path}/waiting/${String(index).padStart(6, '0')}`, { mailboxes: portion }),
    ),
    setRecord(letterPath(path), { ...letter }),
    campaignWrite(path, {
      status: 'sending',
      startedAt: new Date(clock.now()),
      send: undefined,
      prep: { mailable: mailboxes.length },
      links: Object.fromEntries(
        linksOf(services, content, letter).map(([key, url]) => [key, { url, edits: [] }]),
      ),
      countsOpens,
    }),
  ])
  return true
}

/** Whether a contact belongs to the group that it goes to, as the group was when somebody chose it. */
export function groupOf({ records, clock }: Services, path: string) {
  const audience = records.get(path)?.audience
  if (!audience) return undefined
  const { filters } = recordOf(audience)
  // One that can't be read is nobody, and not everybody.
  if (!isContactFilter(filters)) return () => false
  return contactMatcher(filters, { now: clock.now(), timeZone: zoneIn(records, workspaceOf(path)) })
}

const portionsOf = (mailboxes: string[]): string[][] =>
  Array.from({ length: Math.ceil(mailboxes.length / PORTION) }, (_, index) =>
    mailboxes.slice(index * PORTION, (index + 1) * PORTION),
  )

const pausedFor = (pauseReason: Campaign['pauseReason']) => ({ status: 'paused', pauseReason })

const failed = ({ clock }: Pick<Services, 'clock'>) => ({
  status: 'failed',
  failReason: 'no_recipients',
  finishedAt: new Date(clock.now()),
  send: undefined,
})

/** Writes one portion's mails. That they are written is noted in the same commit, so that nobody gets it twice. */
function sendPortion(services: Services, path: string, campaign: StoredCampaign): boolean {
  const { records, documents, clock } = services
  const workspace = workspaceOf(path)
  const { counts, prep, startedAt } = campaign
  const now = clock.now()
  const { hasSample } = beginning(records, workspace, prep.mailable)
  if (campaign.isSampled) return endSample(services, path, campaign)

  const [next, another] = documents.collection(`${path}/waiting`)
  if (!next) return finish(services, path, campaign)
  const { mailboxes } = decodeFields(next.fields) as { mailboxes: string[] }
  const { sampleUntil } = sendingStandingOf(records, workspace)
  if (hasSample && sampleUntil && sampleUntil.getTime() > now) {
    records.commit([campaignWrite(path, { send: { waiting: { reason: 'sample', until: sampleUntil } } })])
    return false
  }
  const { left } = dailyRoom(services, workspace)
  if (left === 0) {
    const until = daysLater(now, zoneIn(records, workspace), 1)
    records.commit([campaignWrite(path, { send: { waiting: { reason: 'ws_daily', until } } })])
    return false
  }

  const room = Math.min(left, hasSample ? SAMPLE_SIZE - counts.total : PORTION)
  const tags = collectMergeTags(normalizeMail(campaign.content)).map(({ tag }) => tag)
  const book = new AddressBook(services, workspace)
  const mails = new Map<string, SentMail>()
  let asked = 0
  for (const mailbox of mailboxes) {
    if (mails.size === room) break
    asked++
    // It is asked again: people leave, are deleted and change their address while they wait.
    const person = book.find(mailbox)
    if (!person || person.barrier) continue
    const id = mailIdOf(services, path, person.email)
    if (records.get(`${mailsPath(path)}/${id}`)) continue
    mails.set(id, { to: person.email, contact: knownOf(person, tags), at: new Date(now) })
  }
  const rest = mailboxes.slice(asked)
  const isLast = rest.length === 0 && !another
  const sent = mails.size
  const until =
    hasSample && counts.total + sent >= SAMPLE_SIZE && !isLast ? new Date(now + SAMPLE_WAIT_MS) : undefined
  records.commit([
    ...Array.from(mails, ([id, mail]) => setRecord(`${mailsPath(path)}/${id}`, { ...mail })),
    portionWrite(next.path, rest),
    ...(sent > 0
      ? [
          addToRecord(path, [
            { path: ['counts', 'total'], by: sent },
            { path: ['counts', 'delivered'], by: sent },
          ]),
          tallyWrite(path, hoursBetween(startedAt, now), { delivered: sent }),
          sentTodayWrite(services, workspace, sent),
        ]
      : []),
    ...(until ? [mergeRecord(standingPath(workspace), { sampleUntil: until })] : []),
    campaignWrite(path, {
      isSampled: until && true,
      send: until && { waiting: { reason: 'sample', until } },
    }),
  ])
  return !until
}

const portionWrite = (path: string, mailboxes: string[]): Write =>
  mailboxes.length > 0 ? setRecord(path, { mailboxes }) : { path, delete: true }

/** An address, or what mail programs make a link of. */
const ADDRESS = /[@/\\]|\w\.\w/
const LONGEST_NAME = 40

/**
 * What the e-mail says of its reader, from whichever of their contacts knows it. Anybody can give somebody else's address
 * in a chat: what such a contact says comes last, and must not be able to speak for the business.
 */
function knownOf({ contacts }: Addressee, tags: string[]): Record<string, string> {
  const isTyped = ({ emailSource }: Conversation) => emailSource === 'flow'
  const ordered = contacts.toSorted((a, b) => Number(isTyped(a)) - Number(isTyped(b)))
  const told = (tag: string, contact: Conversation) => {
    const value = plainTextOf(contact.fields[tag]).trim()
    return isTyped(contact) && (value.length > LONGEST_NAME || ADDRESS.test(value)) ? '' : value
  }
  return Object.fromEntries(
    tags.flatMap((tag) => {
      const value = ordered.map((contact) => told(tag, contact)).find(Boolean)
      return value ? [[tag, value]] : []
    }),
  )
}

/** In a small group, one who marks it as spam is a lot. */
const MOST_BOUNCES = 5
const MOST_COMPLAINTS = 1

function endSample({ records }: Services, path: string, { counts }: Campaign): boolean {
  const isBad = counts.hard > MOST_BOUNCES || counts.complained > MOST_COMPLAINTS
  records.commit([
    campaignWrite(path, {
      isSampled: undefined,
      send: undefined,
      ...(isBad && { ...pausedFor('sample_failed'), pausedFrom: 'sending' }),
    }),
    ...(isBad ? [] : [mergeRecord(standingPath(workspaceOf(path)), { hasSent: true })]),
  ])
  return !isBad
}

function finish({ records, clock }: Services, path: string, { counts }: Campaign): boolean {
  const sent = { status: 'sent', finishedAt: new Date(clock.now()), send: undefined }
  records.commit([campaignWrite(path, counts.total > 0 ? sent : failed({ clock }))])
  return false
}
