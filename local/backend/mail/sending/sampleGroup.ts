import { DAY_MS, HOUR_MS } from '../../../../shared/durations.ts'
import { SAMPLE_SIZE } from '../../../../shared/mail/campaign.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { incrementWrites, mergeRecord, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { getSendingState, sendingStatePath } from './sendingState.ts'

const SAMPLE_WAIT_MS = 2 * HOUR_MS

/**
 * The first small group of people who get a workspace's campaigns. Several small campaigns can fill it together.
 * Everybody else waits until the group's bounces and complaints are judged.
 */
interface SampleGroup {
  /** The `AddressConsent` ids of the people in the group. */
  mailboxes: string[]
  /** After this time, a new group begins. */
  endsAt: Date
  hard?: number
  complained?: number
}

const groupPath = (workspace: string) => recordPath(workspace, 'localMail', 'firstReaders')

/** The `AddressConsent` ids of the first group so far. Undefined if the workspace needs no such group any more. */
export function getSample({ records, clock }: RecordServices, workspace: string): Set<string> | undefined {
  if (getSendingState(records, workspace).hasSent) return undefined
  const { mailboxes = [], endsAt } = records.get<SampleGroup>(groupPath(workspace)) ?? {}
  return new Set(endsAt && endsAt.getTime() > clock.now() ? mailboxes : [])
}

export const isHeldBack = (sample: Set<string> | undefined, consentId: string): boolean =>
  sample !== undefined && sample.size >= SAMPLE_SIZE && !sample.has(consentId)

/**
 * Whether a campaign to these people begins with a small group (`hasSample`), or has to wait until another campaign's
 * group is judged (`otherUntil`).
 */
export function planSample(services: RecordServices, workspace: string, consentIds: readonly string[]) {
  const sample = getSample(services, workspace)
  if (!sample || new Set([...sample, ...consentIds]).size <= SAMPLE_SIZE) return { hasSample: false }
  const isFull = sample.size >= SAMPLE_SIZE
  const until = getSendingState(services.records, workspace).sampleUntil?.getTime() ?? 0
  return { hasSample: !isFull, otherUntil: isFull && until > services.clock.now() ? until : undefined }
}

/** Stores the first group if `sample` has new people. Commit these writes together with the e-mails to them. */
export function buildSampleWrites(services: RecordServices, workspace: string, sample: Set<string>): Write[] {
  const before = getSample(services, workspace)?.size ?? 0
  if (sample.size === before) return []
  const now = services.clock.now()
  const isComplete = sample.size >= SAMPLE_SIZE
  const group = {
    mailboxes: [...sample],
    endsAt: before === 0 || isComplete ? new Date(now + DAY_MS) : undefined,
  }
  return [
    before === 0 ? setRecord(groupPath(workspace), group) : mergeRecord(groupPath(workspace), group),
    ...(isComplete
      ? [mergeRecord(sendingStatePath(workspace), { sampleUntil: new Date(now + SAMPLE_WAIT_MS) })]
      : []),
  ]
}

export const reactionCountWrites = (
  { records }: RecordServices,
  workspace: string,
  { hard, complained }: Pick<SampleGroup, 'hard' | 'complained'>,
): Write[] =>
  records.get(groupPath(workspace)) ? incrementWrites(groupPath(workspace), { hard, complained }) : []

/** With more bounces in the first group of `SAMPLE_SIZE` people, the campaign is paused. */
const MAX_BOUNCES = 5
/** With more spam complaints in the first group, the campaign is paused. */
const MAX_COMPLAINTS = 1

export function isSampleWellReceived({ records }: RecordServices, workspace: string): boolean {
  if (getSendingState(records, workspace).hasSent) return true
  const { hard = 0, complained = 0 } = records.get<SampleGroup>(groupPath(workspace)) ?? {}
  return hard <= MAX_BOUNCES && complained <= MAX_COMPLAINTS
}

export const buildSamplePassedWrites = (workspace: string): Write[] => [
  mergeRecord(sendingStatePath(workspace), { hasSent: true }),
  buildSampleResetWrite(workspace),
]

export const buildSampleResetWrite = (workspace: string): Write => ({
  path: groupPath(workspace),
  delete: true,
})
