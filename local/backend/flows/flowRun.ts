import type { FlowStep } from '../../../shared/flows/flow.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, patchRecord, pathPatternOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

/**
 * The contact's next reply: a tap on a button, an e-mail address, the answer to a `question` step, or a question for
 * the AI.
 */
export type AwaitedReply = 'tap' | 'email' | 'answer' | 'ai'

/** One contact's progress through an auto-reply. Stored under the conversation, and deleted with it. */
export interface FlowRun {
  flowId: string
  conversationId: string
  commentId?: string
  startedAt: Date
  /**
   * A copy of the auto-reply's steps. If a member reorders the steps later, each button of a sent message still leads
   * to the same step.
   */
  steps: FlowStep[]
  /** The index of the next step, or of the step that waits for the contact. */
  step: number
  /**
   * The indexes of the steps that have run since the contact last reacted. If one of them comes up again, the run ends.
   * Otherwise it would loop for ever.
   */
  passed: number[]
  /** When the run continues by itself, or stops waiting for the contact. */
  dueAt?: Date
  waitsFor?: AwaitedReply
  /**
   * For the waiting step: how often it has asked again after an invalid answer, or how many questions its AI has
   * answered.
   */
  turns?: number
  hasSpoken?: boolean
  /**
   * The end of this run isn't counted in the statistics: it has been counted already, or the run only sends a
   * follow-up.
   */
  isCounted?: boolean
  /**
   * The index of a `followUp` step. Set only in the copy of the run that waits to send this follow-up, while the run
   * itself goes on.
   */
  followUp?: number
  /** The run waits until the pause of auto-replies for this contact ends. */
  isHeld?: boolean
  /** The last tap, to ignore a double tap. */
  tap?: { payload: string; at: Date }
}

export const RUN_PATH = pathPatternOf('conversations/flowRuns')

export const runsPath = (conversationPath: string): string =>
  collectionPath(conversationPath, 'conversations/flowRuns')

export const runPathOf = (conversationPath: string, id: string): string =>
  `${runsPath(conversationPath)}/${id}`

export const conversationPathOf = (runPath: string): string => runPath.split('/').slice(0, 4).join('/')

const listWaitingRuns = ({ records }: RecordServices, conversationPath: string) =>
  records.list<FlowRun>(runsPath(conversationPath), (_, { waitsFor }) => waitsFor?.stringValue)

export const buildWaitingFlags = (waitsFor?: AwaitedReply) => ({
  awaitingEmail: waitsFor === 'email',
  awaitingAnswer: waitsFor === 'answer',
  aiMode: waitsFor === 'ai',
})

export const buildWaitingFlagWrites = (
  conversationPath: string,
  before?: AwaitedReply,
  after?: AwaitedReply,
): Write[] =>
  [before, after].some((awaited) => awaited && awaited !== 'tap')
    ? [mergeRecord(conversationPath, buildWaitingFlags(after))]
    : []

/**
 * A run that waits for a tap comes first, because its message is the latest. When a message asks for any other kind of
 * reply, all older runs stop waiting.
 */
export const listWaitingRunPaths = (services: RecordServices, conversationPath: string): string[] =>
  listWaitingRuns(services, conversationPath)
    .sort((a, b) => Number(b.waitsFor === 'tap') - Number(a.waitsFor === 'tap'))
    .map(({ id }) => runPathOf(conversationPath, id))

/**
 * Stops the runs that wait for the contact. `next` is the reply that a new message waits for, if any. If that is a tap,
 * runs that wait for a text go on waiting, because the contact can still write it.
 */
export const buildWaitingRunStopWrites = (
  services: RecordServices,
  conversationPath: string,
  next?: AwaitedReply,
): Write[] =>
  listWaitingRuns(services, conversationPath)
    .filter(({ waitsFor }) => next !== 'tap' || waitsFor === 'tap')
    .map(({ id }) => buildStopWrite(conversationPath, id))

/** Stops the run, but keeps its record, because the buttons of its messages still work. */
const buildStopWrite = (conversationPath: string, id: string): Write =>
  patchRecord(
    runPathOf(conversationPath, id),
    ['waitsFor', 'dueAt', 'isHeld'].map((name) => ({ path: [name], value: undefined })),
  )

export const buildRunStopWrites = (
  { records }: RecordServices,
  conversationPath: string,
  isReplaced: (run: FlowRun) => boolean,
): Write[] =>
  records
    .list<FlowRun>(runsPath(conversationPath), (_, { dueAt }) => dueAt?.timestampValue)
    .filter(isReplaced)
    .flatMap(({ id, waitsFor }) => [
      buildStopWrite(conversationPath, id),
      ...buildWaitingFlagWrites(conversationPath, waitsFor),
    ])

export const listRecentRuns = (
  { records, clock }: RecordServices,
  conversationPath: string,
  flowId: string,
  milliseconds: number,
): FlowRun[] =>
  records
    .newest<FlowRun>(runsPath(conversationPath), (_, run) => run.flowId?.stringValue === flowId)
    .filter(({ startedAt }) => clock.now() - timestampMs(startedAt) < milliseconds)

export const buildRunResumptionWrites = (
  { records, clock }: RecordServices,
  conversationPath: string,
): Write[] =>
  records
    .list<FlowRun>(runsPath(conversationPath), (_, { isHeld }) => isHeld?.booleanValue)
    .map(({ id }) => mergeRecord(runPathOf(conversationPath, id), { dueAt: new Date(clock.now()) }))
