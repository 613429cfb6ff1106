import type { CampaignCounts } from '../../../../shared/mail/campaign.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { incrementRecord, mergeRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { addressConsentPath, blockAddressWrites, consentWrites } from '../../inbox/addressConsent.ts'
import { countReactionWrites } from './firstReaders.ts'
import { mailDayWrites } from './mailDays.ts'
import { mailsPath, type SentMail } from './sentRecords.ts'
import { hoursBetween, type TallyCounts, tallyWrite } from './tally.ts'

/** Identifies one recipient's mail. */
export interface MailRef {
  campaign: string
  id: string
}

export const sentMailAt = ({ records }: RecordServices, { campaign, id }: MailRef): SentMail | undefined =>
  records.get<SentMail>(`${mailsPath(campaign)}/${id}`)

interface MailEvent {
  /** Fields to set on the mail's own record, so that each event counts only once. */
  mail: Partial<SentMail>
  counts?: Partial<CampaignCounts>
  tally?: TallyCounts
  /** The time whose numbers change. By default, now. */
  at?: Date
}

function eventWrites(services: RecordServices, mailRef: MailRef, event: MailEvent): Write[] {
  const { records, clock } = services
  const { campaign, id } = mailRef
  const { mail, counts = {}, tally, at } = event
  const noted = [
    mergeRecord(`${mailsPath(campaign)}/${id}`, { ...mail }),
    ...mailDayWrites(services, { hard: counts.hard, complained: counts.complained }),
  ]
  const countsAt = (path: string[]) =>
    Object.entries(counts).map(([name, by]) => ({ path: [...path, name], by }))
  const step = sentMailAt(services, mailRef)?.step
  if (step) {
    const sequence = recordPath(workspaceOf(campaign), 'mailSequences', step.sequenceId)
    return [
      ...noted,
      ...(records.get(sequence) ? [incrementRecord(sequence, countsAt(['stats', 'steps', step.id]))] : []),
    ]
  }
  const { startedAt } = records.get<{ startedAt?: Date }>(campaign) ?? {}
  return [
    ...noted,
    incrementRecord(campaign, countsAt(['counts'])),
    ...countReactionWrites(services, workspaceOf(campaign), counts),
    ...(tally ? [tallyWrite(campaign, hoursBetween(startedAt, at?.getTime() ?? clock.now()), tally)] : []),
  ]
}

const consentPath = ({ campaign }: MailRef, { to }: SentMail) => addressConsentPath(workspaceOf(campaign), to)

/** Commits the opt-out before the statistics, so that it is stored even if those fail. */
const optOut = (services: RecordServices, mailRef: MailRef, mail: SentMail): void =>
  void services.records.commit(consentWrites(services, consentPath(mailRef, mail), 'unsubscribed'))

/** Stores an opt-out, and counts how the person unsubscribed. */
export function unsubscribe(
  services: RecordServices,
  mailRef: MailRef,
  way: 'unsubsOneClick' | 'unsubsLink',
): void {
  const mail = sentMailAt(services, mailRef)
  if (!mail) return
  const event = { mail: { unsubscribed: true }, counts: { unsubs: 1 }, tally: { unsubs: 1, [way]: 1 } }
  optOut(services, mailRef, mail)
  if (!mail.unsubscribed) services.records.commit(eventWrites(services, mailRef, event))
}

/** Stores that a person has marked the mail as spam or reported it. This is an opt-out too. */
export function complain(services: RecordServices, mailRef: MailRef): void {
  const mail = sentMailAt(services, mailRef)
  if (!mail) return
  const event = { mail: { complained: true }, counts: { complained: 1 } }
  optOut(services, mailRef, mail)
  if (!mail.complained) services.records.commit(eventWrites(services, mailRef, event))
}

/** Stores a bounce. After a `hard` one, nobody can write to the address again. */
export function bounce(services: RecordServices, mailRef: MailRef, kind: 'hard' | 'soft'): void {
  const mail = sentMailAt(services, mailRef)
  if (!mail || mail.bounced === 'hard' || mail.bounced === kind) return
  // A hard bounce may follow a soft one. The mail was then already subtracted from the delivered ones.
  const left = mail.bounced ? { soft: -1 } : { delivered: -1 }
  const isHard = kind === 'hard'
  const event = {
    mail: { bounced: kind },
    counts: { ...(!mail.bounced && { delivered: -1 }), ...(isHard && { hard: 1 }) },
    tally: { ...left, ...(!isHard && { soft: 1 }) },
    at: mail.at,
  }
  services.records.commit([
    ...eventWrites(services, mailRef, event),
    ...(isHard ? blockAddressWrites(services, consentPath(mailRef, mail)) : []),
  ])
}
