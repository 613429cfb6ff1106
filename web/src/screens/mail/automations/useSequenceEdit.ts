import { useState } from 'react'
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

  // Two saves at once would undo each other's changes. The record gets an added or removed step only a moment after the
  // answer, so until then nothing else can be saved.
  const stepIds = steps.map(({ id }) => id).join()
  const [idsAtSave, setIdsAtSave] = useState<string | null>(null)
  if (idsAtSave !== null && idsAtSave !== stepIds) setIdsAtSave(null)
  const isSaving = idsAtSave !== null

  /** Saves all changes. Pass `newSteps` to add or remove steps, and `buildMails` for the e-mails of added ones. */
  async function save(newSteps = plan.steps, buildMails?: () => Promise<StepMails>) {
    setIdsAtSave(stepIds)
    try {
      await form.save(async () => {
        const mails = (await buildMails?.()) ?? {}
        const newPlan = { ...plan, steps: newSteps }
        await saveMailSequence({ wsId, sequenceId: sequence.id, sequence: newPlan, mails })
      })
      if (newSteps === plan.steps) setIdsAtSave(null)
    } catch (failure) {
      setIdsAtSave(null)
      throw failure
    }
  }

  const savePending = async () => {
    if (hasChanges) await save()
  }

  return { plan, hasChanges, change, changeWait, undo, isSaving, save, savePending }
}

export type SequenceEdit = ReturnType<typeof useSequenceEdit>
