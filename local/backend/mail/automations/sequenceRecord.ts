import {
  type MailSequence,
  normalizeMailSequence,
  type SequenceStep,
  type SequenceWaitReason,
} from '../../../../shared/mail/mailSequences.ts'
import { collectionIn } from '../../../../shared/recordPath.ts'
import { mapOf, timeOf } from '../../../../shared/stored.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import type { RecordData, Records } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'

/** What the backend alone knows of an automation. */
export interface StoredSequence extends MailSequence {
  /** Whoever fitted it before does not join by that. */
  startedAt?: Date
  /** When somebody in it is next to get something. */
  nextAt?: Date
  /** The operator has paused what a member had paused before. */
  isPausedByMember?: unknown
  /** When it was last held for the operator. */
  pausedAt?: Date
  /** When what keeps people waiting was last lifted, by its reason. */
  freedAt: Partial<Record<SequenceWaitReason, Date>>
}

/**
 * One person's way through an automation, under the id of their mailbox's note: whoever writes on three channels goes
 * through it once. A member reads it, so it names nobody.
 */
export interface Enrollment {
  /** `moved`: they have got another address meanwhile, and go on from there once they say yes to e-mails to it. */
  status: 'active' | 'done' | 'left' | 'moved'
  joinedAt: Date
  /** When their latest wait began. Missing for whoever still waits for a place to begin. */
  since?: Date
  /** When the wait is over, by the automation as it was when it began. */
  dueAt?: Date
  /** What they wait for. */
  stepId?: string
  /** The e-mails that they got. */
  passed: string[]
  /** What keeps them waiting though their time has come, since when, and perhaps until when. */
  hold?: { reason: SequenceWaitReason; at: Date; until?: Date }
  /** They were imported, and begin without waiting for a place. */
  isFree?: boolean
  /** The operator has let their time pass. */
  isDue?: boolean
}

/** The e-mail that comes next for somebody: never one that now stands before what they have had already. */
export function nextStep(
  steps: readonly SequenceStep[],
  { passed, stepId }: Pick<Enrollment, 'passed' | 'stepId'>,
): SequenceStep | undefined {
  const awaited = steps.findIndex(({ id }) => id === stepId)
  const from = awaited === -1 ? steps.findLastIndex(({ id }) => passed.includes(id)) + 1 : awaited
  return steps.slice(from).find(({ id }) => !passed.includes(id))
}

export const sequencesPath = (workspace: string): string => collectionIn(workspace, 'mailSequences')
export const enrollmentsPath = (sequence: string): string =>
  collectionIn(sequence, 'mailSequences/enrollments')

export function sequenceAt(records: Records, path: string): StoredSequence | undefined {
  const stored = records.get(path)
  return stored && sequenceOf(stored, idInPath(path))
}

export const sequenceOf = (stored: RecordData, id: string): StoredSequence => ({
  ...normalizeMailSequence(stored, id),
  startedAt: timeOf(stored.startedAt),
  nextAt: timeOf(stored.nextAt),
  pausedAt: timeOf(stored.pausedAt),
  freedAt: mapOf(stored.freedAt, timeOf),
})

/** Finds the automations that people join and are in. */
export const byRunning: KeyOf = ({ status }) =>
  status?.stringValue === 'active' || status?.stringValue === 'paused' ? 'running' : undefined

/** Finds whoever is still to get something. */
export const byActive: KeyOf = ({ status }) => (status?.stringValue === 'active' ? 'active' : undefined)
