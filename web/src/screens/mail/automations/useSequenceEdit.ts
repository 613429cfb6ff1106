import {
  type MailSequence,
  normalizeSequence,
  type SequenceDelay,
  type SequencePlan,
} from '../../../../../shared/mail/mailSequences.ts'
import type { StepMails } from '../../../../../shared/mail/operations.ts'
import { useForm } from '../../../components/forms/useForm.ts'
import { saveMailSequence } from '../../../data/mail/automations.ts'

export function useSequenceEdit(wsId: string, sequence: MailSequence) {
  const { steps, ...settings } = normalizeSequence(sequence)
  // Only the steps' waits are a field. With the whole list of steps, a save could remove an e-mail that was added since
  // the member changed a wait.
  const form = useForm({
    ...settings,
    waits: Object.fromEntries(steps.map(({ id, delay }) => [id, delay])),
  })
  const { hasChanges, change, undo } = form
  const { waits, ...fields } = form.fields
  const plan: SequencePlan = {
    ...fields,
    steps: steps.map((step) => ({ ...step, delay: waits[step.id] ?? step.delay })),
  }

  const changeWait = (stepId: string, delay: SequenceDelay) =>
    change({ waits: { ...waits, [stepId]: delay } })

  /** Saves all changes. Pass `newSteps` to add or remove steps, and `mails` with the e-mails of added ones. */
  const save = (newSteps = plan.steps, mails: StepMails = {}) =>
    form.save(() =>
      saveMailSequence({ wsId, sequenceId: sequence.id, sequence: { ...plan, steps: newSteps }, mails }),
    )

  const savePending = async () => {
    if (hasChanges) await save()
  }

  return { plan, hasChanges, change, changeWait, undo, save, savePending }
}

export type SequenceEdit = ReturnType<typeof useSequenceEdit>
