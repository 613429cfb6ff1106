import type { FlowStep } from '../../../shared/flows/flow.ts'
import { collectionIn } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { anyPathOf, mergeRecord, patchRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

/** What a step waits for: a tap on one of its buttons, or words. */
export type AwaitedReply = 'tap' | 'email' | 'answer' | 'ai'

/**
 * An auto-reply on its way with one person. The record says where it stands, so that it goes on after a stop. It lies
 * with the person's conversation, and is gone with it.
 */
export interface FlowRun {
  flowId: string
  conversationId: string
  /** The comment that it answers. */
  commentId?: string
  startedAt: Date
  /** The auto-reply's steps as its person knows them. A tap can lead there long after it is over. */
  steps: FlowStep[]
  /** The position of the step that comes next, or that waits for its person. */
  step: number
  /** The steps that its person has had since they last did something themselves. */
  passed: number[]
  /** When it goes on by itself, or gives up waiting for its person. */
  dueAt?: Date
  waitsFor?: AwaitedReply
  /** How often its person has been answered while it waits at this step. */
  turns?: number
  /** Its person has got a message of it. */
  hasSpoken?: boolean
  /** It has been counted as completed. */
  isCounted?: boolean
  /** It is a follow-up, which waits for its time at this step. */
  followUp?: number
  /** It goes on once no member talks with its person any more. */
  isHeld?: boolean
  /** The last button that was tapped. */
  tap?: { payload: string; at: Date }
}

export const RUN_PATH = anyPathOf('conversations/flowRuns')

export const runsOf = (conversationPath: string): string =>
  collectionIn(conversationPath, 'conversations/flowRuns')

export const runPathOf = (conversationPath: string, id: string): string => `${runsOf(conversationPath)}/${id}`

export const conversationPathOf = (runPath: string): string => runPath.split('/').slice(0, 4).join('/')

const waitingRuns = ({ records }: RecordServices, conversationPath: string) =>
  records.list<FlowRun>(runsOf(conversationPath), (_, { waitsFor }) => waitsFor?.stringValue)

/** What a contact shows of a question that is open. */
export const waitingFlags = (waitsFor?: AwaitedReply) => ({
  awaitingEmail: waitsFor === 'email',
  awaitingAnswer: waitsFor === 'answer',
  aiMode: waitsFor === 'ai',
})

/** Lets the contact follow a run that waited for something, and now waits for something else or for nothing. */
export const flagWrites = (conversationPath: string, before?: AwaitedReply, now?: AwaitedReply): Write[] =>
  [before, now].some((awaited) => awaited && awaited !== 'tap')
    ? [mergeRecord(conversationPath, waitingFlags(now))]
    : []

/** The runs that wait: at most one for a tap, and one for words, which has asked before it. */
export const waitingRunPaths = (services: RecordServices, conversationPath: string): string[] =>
  waitingRuns(services, conversationPath)
    .sort((a, b) => Number(b.waitsFor === 'tap') - Number(a.waitsFor === 'tap'))
    .map(({ id }) => runPathOf(conversationPath, id))

/**
 * Nobody's words are an answer any more. Where the `next` message only offers buttons, it takes the place of other
 * buttons, and a question stays open beside it. Whatever button there was can still be tapped.
 */
export const endWaits = (services: RecordServices, conversationPath: string, next?: AwaitedReply): Write[] =>
  waitingRuns(services, conversationPath)
    .filter(({ waitsFor }) => next !== 'tap' || waitsFor === 'tap')
    .map(({ id }) => stopWrite(conversationPath, id))

/** What the run has said stays open to a tap. */
const stopWrite = (conversationPath: string, id: string): Write =>
  patchRecord(
    runPathOf(conversationPath, id),
    ['waitsFor', 'dueAt', 'isHeld'].map((name) => ({ path: [name], value: undefined })),
  )

/** Stops the runs whose place another one takes. */
export const replaceWrites = (
  { records }: RecordServices,
  conversationPath: string,
  isReplaced: (run: FlowRun) => boolean,
): Write[] =>
  records
    .list<FlowRun>(runsOf(conversationPath), (_, { dueAt }) => dueAt?.timestampValue)
    .filter(isReplaced)
    .flatMap(({ id, waitsFor }) => [
      stopWrite(conversationPath, id),
      ...flagWrites(conversationPath, waitsFor),
    ])

/** The runs of an auto-reply that have begun with a person within this time. */
export const recentRuns = (
  { records, clock }: RecordServices,
  conversationPath: string,
  flowId: string,
  milliseconds: number,
): FlowRun[] =>
  records
    .newest<FlowRun>(runsOf(conversationPath), (_, run) => run.flowId?.stringValue === flowId)
    .filter(({ startedAt }) => clock.now() - timestampMs(startedAt) < milliseconds)

/** Lets what was held back for a member go on now. */
export const resumeWrites = ({ records, clock }: RecordServices, conversationPath: string): Write[] =>
  records
    .list<FlowRun>(runsOf(conversationPath), (_, { isHeld }) => isHeld?.booleanValue)
    .map(({ id }) => mergeRecord(runPathOf(conversationPath, id), { dueAt: new Date(clock.now()) }))
