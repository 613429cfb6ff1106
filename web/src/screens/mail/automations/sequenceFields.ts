import type { SequenceDelay, SequencePlan } from '../../../../../shared/mail/mailSequences.ts'

/**
 * The fields of an automation's form. Each step's wait is a field of its own, such as `wait.s1`. If the whole list of
 * steps were one field, a save could undo steps that colleagues have added or removed meanwhile.
 */
export interface SequenceFields extends Omit<SequencePlan, 'steps'> {
  [wait: `wait.${string}`]: SequenceDelay
}

export function toSequenceFields({
  name,
  trigger,
  window,
  allowReenroll,
  stopTagId,
  steps,
}: SequencePlan): SequenceFields {
  const waits = Object.fromEntries(steps.map(({ id, delay }) => [`wait.${id}`, delay]))
  return { name, trigger, window, allowReenroll, stopTagId, ...waits }
}

/** Ignores the waits of steps that no longer exist. */
export function applyFieldChanges(plan: SequencePlan, changes: Partial<SequenceFields>): SequencePlan {
  const { name, trigger, window, allowReenroll, stopTagId } = { ...toSequenceFields(plan), ...changes }
  const steps = plan.steps.map((step) => ({ ...step, delay: changes[`wait.${step.id}`] ?? step.delay }))
  return { name, trigger, steps, window, allowReenroll, stopTagId }
}
