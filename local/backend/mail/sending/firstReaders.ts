import { DAY_MS, HOUR_MS } from '../../../../shared/durations.ts'
import { SAMPLE_SIZE } from '../../../../shared/mail/campaign.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { countWrites, mergeRecord, setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { sendingStandingOf, standingPath } from './sendingStanding.ts'

const SAMPLE_WAIT_MS = 2 * HOUR_MS

/**
 * The small group that gets a workspace's first e-mails, of however many e-mails that is: ten to thirty people each are
 * judged like one to three hundred. Whoever writes to fewer on a day proves nothing, and needs no proof.
 */
interface FirstReaders {
  /** By the ids of their notes. */
  mailboxes: string[]
  /** From then on others are the first. */
  endsAt: Date
  /** How many of their mails came back, or were marked as spam. */
  hard?: number
  complained?: number
}

const groupPath = (workspace: string) => pathIn(workspace, 'localMail', 'firstReaders')

/** Undefined where an e-mail has been well received before. */
export function firstReadersOf(
  { records, clock }: RecordServices,
  workspace: string,
): Set<string> | undefined {
  if (sendingStandingOf(records, workspace).hasSent) return undefined
  const { mailboxes = [], endsAt } = records.get<FirstReaders>(groupPath(workspace)) ?? {}
  return new Set(endsAt && endsAt.getTime() > clock.now() ? mailboxes : [])
}

/** Whether somebody waits until it is known how the first readers receive what they got. */
export const isHeldBack = (first: Set<string> | undefined, noteId: string): boolean =>
  first !== undefined && first.size >= SAMPLE_SIZE && !first.has(noteId)

/** How an e-mail to these people begins: with a small group, or once another's has received it well. */
export function sampleOf(services: RecordServices, workspace: string, noteIds: readonly string[]) {
  const first = firstReadersOf(services, workspace)
  if (!first || new Set([...first, ...noteIds]).size <= SAMPLE_SIZE) return { hasSample: false }
  const isFull = first.size >= SAMPLE_SIZE
  const until = sendingStandingOf(services.records, workspace).sampleUntil?.getTime() ?? 0
  return { hasSample: !isFull, otherUntil: isFull && until > services.clock.now() ? until : undefined }
}

/** To commit with the mails of those who are new among them. */
export function firstReaderWrites(services: RecordServices, workspace: string, first: Set<string>): Write[] {
  const before = firstReadersOf(services, workspace)?.size ?? 0
  if (first.size === before) return []
  const now = services.clock.now()
  const isComplete = first.size >= SAMPLE_SIZE
  const group = {
    mailboxes: [...first],
    endsAt: before === 0 || isComplete ? new Date(now + DAY_MS) : undefined,
  }
  return [
    before === 0 ? setRecord(groupPath(workspace), group) : mergeRecord(groupPath(workspace), group),
    ...(isComplete
      ? [mergeRecord(standingPath(workspace), { sampleUntil: new Date(now + SAMPLE_WAIT_MS) })]
      : []),
  ]
}

/** Notes what has become of mails while that is still to be judged. */
export const receivedWrites = (
  { records }: RecordServices,
  workspace: string,
  { hard, complained }: Pick<FirstReaders, 'hard' | 'complained'>,
): Write[] =>
  records.get(groupPath(workspace)) ? countWrites(groupPath(workspace), { hard, complained }) : []

/** In a small group, one who marks it as spam is a lot. */
const MOST_BOUNCES = 5
const MOST_COMPLAINTS = 1

/** Whether the first readers have received what they got well. */
export function isWellReceived({ records }: RecordServices, workspace: string): boolean {
  if (sendingStandingOf(records, workspace).hasSent) return true
  const { hard = 0, complained = 0 } = records.get<FirstReaders>(groupPath(workspace)) ?? {}
  return hard <= MOST_BOUNCES && complained <= MOST_COMPLAINTS
}

/** From then on the workspace's e-mails need no proof. */
export const provenWrites = (workspace: string): Write[] => [
  mergeRecord(standingPath(workspace), { hasSent: true }),
  newGroupWrite(workspace),
]

/** From then on others are the first readers. */
export const newGroupWrite = (workspace: string): Write => ({ path: groupPath(workspace), delete: true })
