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
interface FirstReaders {
  /** The `AddressConsent` ids of the people in the group. */
  mailboxes: string[]
  /** After this time, a new group begins. */
  endsAt: Date
  hard?: number
  complained?: number
}

const groupPath = (workspace: string) => recordPath(workspace, 'localMail', 'firstReaders')

/** The `AddressConsent` ids of the first group so far. Undefined if the workspace needs no such group any more. */
export function getFirstReaders(
  { records, clock }: RecordServices,
  workspace: string,
): Set<string> | undefined {
  if (getSendingState(records, workspace).hasSent) return undefined
  const { mailboxes = [], endsAt } = records.get<FirstReaders>(groupPath(workspace)) ?? {}
  return new Set(endsAt && endsAt.getTime() > clock.now() ? mailboxes : [])
}

export const isHeldBack = (firstReaders: Set<string> | undefined, consentId: string): boolean =>
  firstReaders !== undefined && firstReaders.size >= SAMPLE_SIZE && !firstReaders.has(consentId)

/**
 * Whether a campaign to these people begins with a small group (`hasSample`), or has to wait until another campaign's
 * group is judged (`otherUntil`).
 */
export function planSample(services: RecordServices, workspace: string, consentIds: readonly string[]) {
  const firstReaders = getFirstReaders(services, workspace)
  if (!firstReaders || new Set([...firstReaders, ...consentIds]).size <= SAMPLE_SIZE)
    return { hasSample: false }
  const isFull = firstReaders.size >= SAMPLE_SIZE
  const until = getSendingState(services.records, workspace).sampleUntil?.getTime() ?? 0
  return { hasSample: !isFull, otherUntil: isFull && until > services.clock.now() ? until : undefined }
}

/** Adds new people to the first group. Commit these writes together with the e-mails to them. */
export function firstReaderWrites(
  services: RecordServices,
  workspace: string,
  firstReaders: Set<string>,
): Write[] {
  const before = getFirstReaders(services, workspace)?.size ?? 0
  if (firstReaders.size === before) return []
  const now = services.clock.now()
  const isComplete = firstReaders.size >= SAMPLE_SIZE
  const group = {
    mailboxes: [...firstReaders],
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
  { hard, complained }: Pick<FirstReaders, 'hard' | 'complained'>,
): Write[] =>
  records.get(groupPath(workspace)) ? incrementWrites(groupPath(workspace), { hard, complained }) : []

/** If the first group of `SAMPLE_SIZE` people has more bounces or complaints than this, the campaign is paused. */
const MAX_BOUNCES = 5
const MAX_COMPLAINTS = 1

export function isWellReceived({ records }: RecordServices, workspace: string): boolean {
  if (getSendingState(records, workspace).hasSent) return true
  const { hard = 0, complained = 0 } = records.get<FirstReaders>(groupPath(workspace)) ?? {}
  return hard <= MAX_BOUNCES && complained <= MAX_COMPLAINTS
}

export const samplePassedWrites = (workspace: string): Write[] => [
  mergeRecord(sendingStatePath(workspace), { hasSent: true }),
  firstReadersResetWrite(workspace),
]

export const firstReadersResetWrite = (workspace: string): Write => ({
  path: groupPath(workspace),
  delete: true,
})
