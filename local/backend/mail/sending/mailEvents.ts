import type { CampaignCounts } from '../../../../shared/mail/campaign.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { incrementRecord, mergeRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { addressConsentPath, buildBounceWrites, buildConsentWrites } from '../../inbox/addressConsent.ts'
import { mailDayWrites } from './mailDays.ts'
import { mailsPath, type SentMail } from './sentRecords.ts'
import { buildTallyWrite, hoursBetween, type TallyCounts } from './tally.ts'

export interface MailRef {
  campaignPath: string
  id: string
}

export const sentMailAt = (
  { records }: RecordServices,
  { campaignPath, id }: MailRef,
): SentMail | undefined => records.get<SentMail>(`${mailsPath(campaignPath)}/${id}`)

interface MailEvent {
  /**
   * Fields to set on the record of the recipient's mail, such as `unsubscribed`. They show later that the event was
   * already counted.
   */
  mail: Partial<SentMail>
  counts?: Partial<CampaignCounts>
  /** Changes to the campaign's statistics over time. */
  tally?: TallyCounts
  /**
   * The time for which `tally` counts the event. By default, now. A bounce counts for the time when the mail was sent,
   * because its delivery was counted then.
   */
  at?: Date
}

function buildEventWrites(services: RecordServices, mailRef: MailRef, event: MailEvent): Write[] {
  const { records, clock } = services
  const { campaignPath, id } = mailRef
  const { mail, counts = {}, tally, at } = event
  const commonWrites = [
    mergeRecord(`${mailsPath(campaignPath)}/${id}`, { ...mail }),
    ...mailDayWrites(services, { hard: counts.hard, complained: counts.complained }),
  ]
  const countsAt = (path: string[]) =>
    Object.entries(counts).map(([name, by]) => ({ path: [...path, name], by }))
  const step = sentMailAt(services, mailRef)?.step
  if (step) {
    const sequence = recordPath(workspaceOf(campaignPath), 'mailSequences', step.sequenceId)
    return [
      ...commonWrites,
      ...(records.get(sequence) ? [incrementRecord(sequence, countsAt(['stats', 'steps', step.id]))] : []),
    ]
  }
  const { startedAt } = records.get<{ startedAt?: Date }>(campaignPath) ?? {}
  return [
    ...commonWrites,
    incrementRecord(campaignPath, countsAt(['counts'])),
    ...(tally
      ? [buildTallyWrite(campaignPath, hoursBetween(startedAt, at?.getTime() ?? clock.now()), tally)]
      : []),
  ]
}

const consentPath = ({ campaignPath }: MailRef, { to }: SentMail) =>
  addressConsentPath(workspaceOf(campaignPath), to)

/** Stores the opt-out in a commit of its own, so that it is kept even if updating the statistics fails. */
const storeOptOut = (services: RecordServices, mailRef: MailRef, mail: SentMail): void =>
  void services.records.commit(buildConsentWrites(services, consentPath(mailRef, mail), 'unsubscribed'))

export function unsubscribe(
  services: RecordServices,
  mailRef: MailRef,
  method: 'unsubsOneClick' | 'unsubsLink',
): void {
  const mail = sentMailAt(services, mailRef)
  if (!mail) return
  const event = { mail: { unsubscribed: true }, counts: { unsubs: 1 }, tally: { unsubs: 1, [method]: 1 } }
  storeOptOut(services, mailRef, mail)
  if (!mail.unsubscribed) services.records.commit(buildEventWrites(services, mailRef, event))
}

export function storeComplaint(services: RecordServices, mailRef: MailRef): void {
  const mail = sentMailAt(services, mailRef)
  if (!mail) return
  const event = { mail: { complained: true }, counts: { complained: 1 } }
  storeOptOut(services, mailRef, mail)
  if (!mail.complained) services.records.commit(buildEventWrites(services, mailRef, event))
}

export function storeBounce(services: RecordServices, mailRef: MailRef, kind: 'hard' | 'soft'): void {
  const mail = sentMailAt(services, mailRef)
  if (!mail || mail.bounced === 'hard' || mail.bounced === kind) return
  // A hard bounce may follow a soft one. The mail was then already subtracted from the delivered ones.
  const tallyChange = mail.bounced ? { soft: -1 } : { delivered: -1 }
  const isHard = kind === 'hard'
  const event = {
    mail: { bounced: kind },
    counts: { ...(!mail.bounced && { delivered: -1 }), ...(isHard && { hard: 1 }) },
    tally: { ...tallyChange, ...(!isHard && { soft: 1 }) },
    at: mail.at,
  }
  services.records.commit([
    ...buildEventWrites(services, mailRef, event),
    ...(isHard ? buildBounceWrites(services, consentPath(mailRef, mail)) : []),
  ])
}
