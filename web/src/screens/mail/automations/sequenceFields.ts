import type { SequenceDelay, SequencePlan } from '../../../../../shared/mail/mailSequences.ts'

/**
 * What people type into an automation, field by field: each wait is one of its own. So a save leaves alone which
 * e-mails there are, whoever has added or removed one meanwhile.
 */
export interface SequenceFields extends Omit<SequencePlan, 'steps'> {
  [wait: `wait.${string}`]: SequenceDelay
}

export function sequenceFieldsOf({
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

/** The automation with what was changed. The waits of e-mails that are gone are gone too. */
export function withChanges(plan: SequencePlan, changes: Partial<SequenceFields>): SequencePlan {
  const { name, trigger, window, allowReenroll, stopTagId } = { ...sequenceFieldsOf(plan), ...changes }
  const steps = plan.steps.map((step) => ({ ...step, delay: changes[`wait.${step.id}`] ?? step.delay }))
  return { name, trigger, steps, window, allowReenroll, stopTagId }
}
