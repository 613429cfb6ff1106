import {
  type MailSequence,
  normalizeMailSequence,
  type SequenceStep,
  type SequenceWaitReason,
} from '../../../../shared/mail/mailSequences.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import { parseDate, parseMap } from '../../../../shared/stored.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import type { RecordData, Records } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'

export interface StoredSequence extends MailSequence {
  startedAt?: Date
  /** When the automation has to run next. */
  nextAt?: Date
  /** When the automation was last paused for a reason that only an operator can lift. */
  pausedAt?: Date
  /**
   * `import_waiting`, for example, is the time of the last decision on an import. People who were put on hold for that
   * reason before then are checked again.
   */
  freedAt: Partial<Record<SequenceWaitReason, Date>>
}

/**
 * One person's progress through an automation. The id is a hash of the mailbox, so contacts with the addresses `ida@…`
 * and `ida+1@…` share one record.
 */
export interface Enrollment {
  /** `moved`: the person has a new address, and has to consent to e-mails there before they continue. */
  status: 'active' | 'done' | 'left' | 'moved'
  joinedAt: Date
  /** When the current delay began. Missing for an imported person who has not started yet. */
  since?: Date
  /** When the delay ends, as last calculated. A member may have changed the delay since. */
  dueAt?: Date
  stepId?: string
  /** The ids of the steps whose e-mails the person has got. */
  passed: string[]
  /** Why the person has to wait, since when, and until when if that is known. */
  hold?: { reason: SequenceWaitReason; at: Date; until?: Date }
  /**
   * The day's limit for newly imported people doesn't apply to this person, for example because they have also signed
   * up in a form.
   */
  isFree?: boolean
  /** Set by `endPersonsWait`: the next e-mail doesn't wait for its delay. */
  isDue?: boolean
}

/**
 * The step that a person waits for. If a member has deleted the step `stepId`, this is the one after the last e-mail
 * that the person got. Undefined if no step is left.
 */
export function findNextStep(
  steps: readonly SequenceStep[],
  { passed, stepId }: Pick<Enrollment, 'passed' | 'stepId'>,
): SequenceStep | undefined {
  const currentIndex = steps.findIndex(({ id }) => id === stepId)
  const from = currentIndex === -1 ? steps.findLastIndex(({ id }) => passed.includes(id)) + 1 : currentIndex
  return steps.slice(from).find(({ id }) => !passed.includes(id))
}

export const sequencesPath = (workspace: string): string => collectionPath(workspace, 'mailSequences')
export const enrollmentsPath = (sequence: string): string =>
  collectionPath(sequence, 'mailSequences/enrollments')

export function sequenceAt(records: Records, path: string): StoredSequence | undefined {
  const stored = records.get(path)
  return stored && normalizeStoredSequence(stored, idInPath(path))
}

export const normalizeStoredSequence = (stored: RecordData, id: string): StoredSequence => ({
  ...normalizeMailSequence(stored, id),
  startedAt: parseDate(stored.startedAt),
  nextAt: parseDate(stored.nextAt),
  pausedAt: parseDate(stored.pausedAt),
  freedAt: parseMap(stored.freedAt, parseDate),
})

export const byJoinable: KeyOf = ({ status }) =>
  status?.stringValue === 'active' || status?.stringValue === 'paused' ? 'running' : undefined

export const byActive: KeyOf = ({ status }) => (status?.stringValue === 'active' ? 'active' : undefined)
