import type { CampaignCounts } from '../../../../shared/mail/campaign.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { incrementRecord, mergeRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { addressConsentPath, buildBounceWrites, buildConsentWrites } from '../../inbox/addressConsent.ts'
import { mailDayWrites } from './mailDays.ts'
import { reactionCountWrites } from './sampleGroup.ts'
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
  /** Fields to set on the mail's own record, such as `unsubscribed`, so that each event counts only once. */
  mail: Partial<SentMail>
  counts?: Partial<CampaignCounts>
  tally?: TallyCounts
  /** The time at which `tally`, the campaign's statistics over time, counts the event. By default, now. */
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
    ...reactionCountWrites(services, workspaceOf(campaignPath), counts),
    ...(tally
      ? [buildTallyWrite(campaignPath, hoursBetween(startedAt, at?.getTime() ?? clock.now()), tally)]
      : []),
  ]
}

const consentPath = ({ campaignPath }: MailRef, { to }: SentMail) =>
  addressConsentPath(workspaceOf(campaignPath), to)

/** Commits the opt-out before the statistics, so that it is stored even if those fail. */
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
