import type { CampaignCounts } from '../../../../shared/mail/campaign.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { addToRecord, mergeRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { blockWrites, consentWrites, notePathOf } from '../../inbox/addressConsent.ts'
import { receivedWrites } from './firstReaders.ts'
import { mailDayWrites } from './mailDays.ts'
import { mailsPath, type SentMail } from './sentRecords.ts'
import { hoursBetween, type TallyCounts, tallyWrite } from './tally.ts'

/** One person's mail of a campaign. */
export interface MailPlace {
  campaign: string
  id: string
}

export const sentMailAt = ({ records }: RecordServices, { campaign, id }: MailPlace): SentMail | undefined =>
  records.get<SentMail>(`${mailsPath(campaign)}/${id}`)

interface News {
  /** What the mail's own record tells from now on, so that it counts once. */
  mail: Partial<SentMail>
  counts?: Partial<CampaignCounts>
  tally?: TallyCounts
  /** Now, unless it changes what was counted at another time. */
  at?: Date
}

function newsWrites(services: RecordServices, place: MailPlace, news: News): Write[] {
  const { records, clock } = services
  const { campaign, id } = place
  const { mail, counts = {}, tally, at } = news
  const noted = [
    mergeRecord(`${mailsPath(campaign)}/${id}`, { ...mail }),
    ...mailDayWrites(services, { hard: counts.hard, complained: counts.complained }),
  ]
  const countsAt = (path: string[]) =>
    Object.entries(counts).map(([name, by]) => ({ path: [...path, name], by }))
  const step = sentMailAt(services, place)?.step
  if (step) {
    const sequence = pathIn(workspaceOf(campaign), 'mailSequences', step.sequenceId)
    return [
      ...noted,
      ...(records.get(sequence) ? [addToRecord(sequence, countsAt(['stats', 'steps', step.id]))] : []),
    ]
  }
  const { startedAt } = records.get<{ startedAt?: Date }>(campaign) ?? {}
  return [
    ...noted,
    addToRecord(campaign, countsAt(['counts'])),
    ...receivedWrites(services, workspaceOf(campaign), counts),
    ...(tally ? [tallyWrite(campaign, hoursBetween(startedAt, at?.getTime() ?? clock.now()), tally)] : []),
  ]
}

const consentIn = ({ campaign }: MailPlace, { to }: SentMail) => notePathOf(workspaceOf(campaign), to)

/** First of all: the no counts whatever becomes of the numbers. */
const leave = (services: RecordServices, place: MailPlace, mail: SentMail): void =>
  void services.records.commit(consentWrites(services, consentIn(place, mail), 'unsubscribed'))

/** The person wants no more e-mails, and has said so in this way. */
export function unsubscribe(
  services: RecordServices,
  place: MailPlace,
  way: 'unsubsOneClick' | 'unsubsLink',
): void {
  const mail = sentMailAt(services, place)
  if (!mail) return
  const news = { mail: { unsubscribed: true }, counts: { unsubs: 1 }, tally: { unsubs: 1, [way]: 1 } }
  leave(services, place, mail)
  if (!mail.unsubscribed) services.records.commit(newsWrites(services, place, news))
}

/** The person has marked it as spam, or reported it. They get no more e-mails either. */
export function complain(services: RecordServices, place: MailPlace): void {
  const mail = sentMailAt(services, place)
  if (!mail) return
  const news = { mail: { complained: true }, counts: { complained: 1 } }
  leave(services, place, mail)
  if (!mail.complained) services.records.commit(newsWrites(services, place, news))
}

/** The mail came back: for good, and then nobody writes to the address again, or for now. */
export function bounce(services: RecordServices, place: MailPlace, kind: 'hard' | 'soft'): void {
  const mail = sentMailAt(services, place)
  if (!mail || mail.bounced === 'hard' || mail.bounced === kind) return
  // What could not arrive for now may turn out to be for good. It is no longer among the delivered then.
  const left = mail.bounced ? { soft: -1 } : { delivered: -1 }
  const isHard = kind === 'hard'
  const news = {
    mail: { bounced: kind },
    counts: { ...(!mail.bounced && { delivered: -1 }), ...(isHard && { hard: 1 }) },
    tally: { ...left, ...(!isHard && { soft: 1 }) },
    at: mail.at,
  }
  services.records.commit([
    ...newsWrites(services, place, news),
    ...(isHard ? blockWrites(services, consentIn(place, mail)) : []),
  ])
}
