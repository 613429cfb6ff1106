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

/** Identifies one recipient's mail. */
export interface MailPlace {
  campaign: string
  id: string
}

export const sentMailAt = ({ records }: RecordServices, { campaign, id }: MailPlace): SentMail | undefined =>
  records.get<SentMail>(`${mailsPath(campaign)}/${id}`)

interface News {
  /** Fields to set on the mail's own record, so that each event counts only once. */
  mail: Partial<SentMail>
  counts?: Partial<CampaignCounts>
  tally?: TallyCounts
  /** The time whose numbers change. By default, now. */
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

/** Commits the opt-out before the statistics, so that it is stored even if those fail. */
const leave = (services: RecordServices, place: MailPlace, mail: SentMail): void =>
  void services.records.commit(consentWrites(services, consentIn(place, mail), 'unsubscribed'))

/** Stores an opt-out. `way` is how the person unsubscribed. */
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

/** Stores that a person has marked the mail as spam or reported it. This is an opt-out too. */
export function complain(services: RecordServices, place: MailPlace): void {
  const mail = sentMailAt(services, place)
  if (!mail) return
  const news = { mail: { complained: true }, counts: { complained: 1 } }
  leave(services, place, mail)
  if (!mail.complained) services.records.commit(newsWrites(services, place, news))
}

/** Stores a bounce. After a `hard` one, nobody can write to the address again. */
export function bounce(services: RecordServices, place: MailPlace, kind: 'hard' | 'soft'): void {
  const mail = sentMailAt(services, place)
  if (!mail || mail.bounced === 'hard' || mail.bounced === kind) return
  // A hard bounce may follow a soft one. The mail was then already subtracted from the delivered ones.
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
