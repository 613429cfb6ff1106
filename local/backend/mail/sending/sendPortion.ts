import { type Campaign, SAMPLE_SIZE } from '../../../../shared/mail/campaign.ts'
import { collectMergeTags } from '../../../../shared/mail/document/mailMarkup.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { addToRecord, fieldsWrite, mergeRecord, setRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { AddressBook } from './addressBook.ts'
import { failed, pausedFor, type StoredCampaign } from './campaignRecord.ts'
import { letterOf } from './letter.ts'
import { knownOf } from './readerValues.ts'
import {
  beginning,
  dailyRoom,
  daysLater,
  otherSampleUntil,
  sentTodayWrites,
  standingPath,
  zoneIn,
} from './sendingStanding.ts'
import { type Letter, letterPath, mailIdOf, mailsPath, type SentMail } from './sentRecords.ts'
import { hoursBetween, tallyWrite } from './tally.ts'

/** How many get it at once. */
export const PORTION = 125

const SAMPLE_WAIT_MS = 2 * 3_600_000

/** Writes one portion's mails. That they are written is noted in the same commit, so that nobody gets it twice. */
export function sendPortion(services: Services, path: string, campaign: StoredCampaign): boolean {
  const { records, documents, clock } = services
  const workspace = workspaceOf(path)
  const { counts, prep, startedAt } = campaign
  const now = clock.now()
  const { hasSample } = beginning(records, workspace, prep.mailable)
  if (campaign.isSampled) return endSample(services, path, campaign)

  const [next, another] = documents.collection(`${path}/waiting`)
  if (!next) return finish(services, path, campaign)
  const mailboxes = next.fields.mailboxes?.stringValue?.split(' ') ?? []
  const otherUntil = hasSample && otherSampleUntil(services, workspace)
  if (otherUntil) {
    records.commit([fieldsWrite(path, { send: { waiting: { reason: 'wave', until: otherUntil } } })])
    return false
  }
  const { left } = dailyRoom(services, workspace)
  if (left === 0) {
    const until = daysLater(now, zoneIn(records, workspace), 1)
    records.commit([fieldsWrite(path, { send: { waiting: { reason: 'ws_daily', until } } })])
    return false
  }

  const room = Math.min(left, hasSample ? SAMPLE_SIZE - counts.total : PORTION)
  const tags = collectMergeTags(normalizeMail(campaign.content)).map(({ tag }) => tag)
  const book = new AddressBook(services, workspace)
  const mails = new Map<string, SentMail>()
  // The own domain may have stopped working since the first people got it.
  const { from } = letterOf(records, workspace)
  const isOther = from !== records.get<Letter>(letterPath(path))?.from
  let asked = 0
  for (const mailbox of mailboxes) {
    if (mails.size === room) break
    asked++
    // It is asked again: people leave, are deleted and change their address while they wait.
    const person = book.find(mailbox)
    if (!person || person.barrier) continue
    const id = mailIdOf(services, path, person.email)
    if (records.get(`${mailsPath(path)}/${id}`)) continue
    mails.set(id, {
      to: person.email,
      contact: knownOf(person, tags),
      at: new Date(now),
      from: isOther ? from : undefined,
    })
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
          ...sentTodayWrites(services, workspace, sent),
        ]
      : []),
    ...(until ? [mergeRecord(standingPath(workspace), { sampleUntil: until })] : []),
    fieldsWrite(path, {
      isSampled: until && true,
      send: until && { waiting: { reason: 'sample', until } },
    }),
  ])
  return !until
}

/** Those who are still to get it, in one text: a list of so many takes ten times the memory. */
export const portionWrite = (path: string, mailboxes: string[]): Write =>
  mailboxes.length > 0 ? setRecord(path, { mailboxes: mailboxes.join(' ') }) : { path, delete: true }

/** In a small group, one who marks it as spam is a lot. */
const MOST_BOUNCES = 5
const MOST_COMPLAINTS = 1

function endSample({ records, clock }: Services, path: string, { counts }: Campaign): boolean {
  const isBad = counts.hard > MOST_BOUNCES || counts.complained > MOST_COMPLAINTS
  records.commit([
    fieldsWrite(path, {
      isSampled: undefined,
      send: undefined,
      ...(isBad && {
        ...pausedFor('sample_failed'),
        pausedFrom: 'sending',
        pausedAt: new Date(clock.now()),
      }),
    }),
    ...(isBad ? [] : [mergeRecord(standingPath(workspaceOf(path)), { hasSent: true })]),
  ])
  return !isBad
}

function finish({ records, clock }: Services, path: string, { counts }: Campaign): boolean {
  const sent = { status: 'sent', finishedAt: new Date(clock.now()), send: undefined }
  records.commit([fieldsWrite(path, counts.total > 0 ? sent : failed({ clock }))])
  return false
}
