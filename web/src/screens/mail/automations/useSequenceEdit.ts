import { useLayoutEffect, useRef, useState } from 'react'
import {
  type MailSequence,
  normalizeSequence,
  type SequencePlan,
} from '../../../../../shared/mail/mailSequences.ts'
import { askOverwrite } from '../../../components/forms/overwriting.ts'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { readMailSequence, type StepMails, saveMailSequence } from '../../../data/mail/automations.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { isSame } from '../../../utils/isSame.ts'
import { fieldsOf, type SequenceFields, withChanges } from './sequenceFields.ts'
import { nameIn, type SequenceLists, triggerLine, waitText, windowText } from './sequenceTexts.ts'

/** A change of which e-mails there are, to what is stored by then. */
type StepsChange = (plan: SequencePlan) => { steps: SequencePlan['steps']; mails: StepMails }

/** An automation with what is typed over it, which stays on the device until it is saved. */
export function useSequenceEdit(wsId: string, sequence: MailSequence, lists: SequenceLists) {
  const { t } = useT()
  const stored = normalizeSequence(sequence)
  /** What was saved from here, until the record says so too. */
  const [sent, setSent] = useState<{ plan: SequencePlan; before: SequencePlan }>()
  if (sent && !isSame(stored, sent.before)) setSent(undefined)
  const base = sent?.plan ?? stored
  const baseFields = fieldsOf(base)
  const edit = useRecordEdit<SequenceFields>(`mailSequence.${wsId}.${sequence.id}`, baseFields)

  const isChange = ([name, value]: [string, unknown]) =>
    name in baseFields && !isSame(value, baseFields[name as keyof SequenceFields])
  const hasChanges = Object.entries(edit.changes).some(isChange)

  const isSaving = useRef(false)
  /** Whoever has typed it back to what is stored has changed nothing, unless something else is on its way there. */
  function change(news: Partial<SequenceFields>) {
    if (isSaving.current || Object.entries({ ...edit.changes, ...news }).some(isChange)) edit.change(news)
    else edit.undo()
  }

  const latest = useRef({ edit, stored })
  useLayoutEffect(() => {
    latest.current = { edit, stored }
  })

  /** How people read what a colleague has saved meanwhile. */
  function describe(theirs: Partial<SequenceFields>, { steps }: SequencePlan): string[] {
    const { name, trigger, window, stopTagId, allowReenroll } = theirs
    const waits = steps.map(({ id }, index) => {
      const wait = theirs[`wait.${id}`]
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

  async function saveNow(changeSteps?: StepsChange): Promise<boolean> {
    const newest = await readMailSequence(wsId, sequence.id)
    if (!newest) throw i18nError('seq.editor.notFound', 'The automation is gone.')
    const theirs = latest.current.edit.theirsIn(fieldsOf(newest))
    if (Object.keys(theirs).length > 0 && !(await askOverwrite(t, describe(theirs, newest)))) return false

    const { edit: typed, stored: shown } = latest.current
    const plan = withChanges(newest, typed.changes)
    const { steps, mails } = changeSteps?.(plan) ?? { steps: plan.steps, mails: {} }
    const next = normalizeSequence({ ...plan, steps })
    const write = saveMailSequence({ wsId, sequenceId: sequence.id, sequence: next, mails }).then(() =>
      setSent({ plan: next, before: shown }),
    )
    isSaving.current = true
    await typed.handOver(write, () => {}, write).finally(() => (isSaving.current = false))
    return true
  }

  // One save after the other: each begins with what the last one has made.
  const last = useRef<Promise<unknown>>(Promise.resolve())
  /** Says whether it is saved: a person may keep what a colleague has written instead. */
  function save(changeSteps?: StepsChange): Promise<boolean> {
    const saved = last.current.then(() => saveNow(changeSteps))
    last.current = saved.catch(() => {})
    return saved
  }

  return { plan: withChanges(base, edit.changes), stored: base, hasChanges, change, undo: edit.undo, save }
}

export type SequenceEdit = ReturnType<typeof useSequenceEdit>
