import { useRef } from 'react'
import type { MailSequence, SequencePlan } from '../../../../../shared/mail/mailSequences.ts'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { changeMailSequence, type StepMails } from '../../../data/mail/automations.ts'
import { useT } from '../../../i18n/useT.ts'
import { fieldsOf, type SequenceFields, withChanges } from './sequenceFields.ts'
import { nameIn, type SequenceLists, triggerLine, waitText, windowText } from './sequenceTexts.ts'

/** A change of which e-mails there are, to what is stored by then. */
type StepsChange = (plan: SequencePlan) => { steps: SequencePlan['steps']; mails: StepMails }

const sameSteps: StepsChange = ({ steps }) => ({ steps, mails: {} })

/** An automation with what is typed over it, which stays on the device until it is saved. */
export function useSequenceEdit(wsId: string, sequence: MailSequence, lists: SequenceLists) {
  const { t } = useT()
  const { id } = sequence
  const edit = useRecordEdit<SequenceFields>(`mailSequence.${wsId}.${id}`, fieldsOf(sequence))
  const stored = withChanges(sequence, edit.stored)
  const plan = withChanges(sequence, edit.fields)

  /** How people read what a colleague has saved meanwhile. */
  function describe(theirs: Partial<SequenceFields>): string[] {
    const { name, trigger, window, stopTagId, allowReenroll } = theirs
    const waits = plan.steps.map((step, index) => {
      const wait = theirs[`wait.${step.id}`]
      return wait ? `${t('seq.steps.email', { n: index + 1 })}: ${waitText(t, wait, index === 0)}` : ''
    })
    return [
      name ?? '',
      trigger ? triggerLine(t, trigger, lists) : '',
      ...waits,
      window === undefined ? '' : windowText(t, window),
      stopTagId ? `${t('seq.stop.label')}: ${nameIn(t, lists.tags, stopTagId)}` : '',
      stopTagId === null ? t('seq.stop.none') : '',
      allowReenroll ? t('seq.again.label') : '',
    ]
  }

  // One save after the other: each begins with what the last one has made.
  const last = useRef<Promise<unknown>>(Promise.resolve())
  /** Says whether it is saved: a person may keep what a colleague has written instead. */
  function save(changeSteps = sameSteps): Promise<boolean> {
    const saved = last.current.then(() =>
      edit.save({
        write: (changes, check) =>
          changeMailSequence(wsId, id, (now) => {
            check(fieldsOf(now))
            const next = withChanges(now, changes)
            const { steps, mails } = changeSteps(next)
            return { sequence: { ...next, steps }, mails }
          }),
        describe,
      }),
    )
    last.current = saved.catch(() => {})
    return saved
  }

  const { hasChanges, change, undo } = edit
  return { plan, stored, hasChanges, change, undo, save }
}

export type SequenceEdit = ReturnType<typeof useSequenceEdit>
