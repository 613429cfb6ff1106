import { useEffect, useRef, useState } from 'react'
import {
  type MailSequence,
  normalizeSequence,
  type SequencePlan,
} from '../../../../../shared/mail/mailSequences.ts'
import type { StepMails } from '../../../../../shared/mail/operations.ts'
import { isSame } from '../../../../../shared/merging.ts'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { changeMailSequence, readMailSequence } from '../../../data/mail/automations.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { markSubmitted, submittedPath } from '../../../services/unsaved.ts'
import { applyFieldChanges, type SequenceFields, toSequenceFields } from './sequenceFields.ts'
import { findName, formatWait, formatWindow, type SequenceLists, triggerLine } from './sequenceTexts.ts'

/** Changes the steps of the automation. `plan` is the server's version with the member's unsaved changes. */
type StepsChange = (plan: SequencePlan) => { steps: SequencePlan['steps']; mails: StepMails }

const keepSteps: StepsChange = ({ steps }) => ({ steps, mails: {} })

export function useSequenceEdit(wsId: string, liveSequence: MailSequence, lists: SequenceLists) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  /** `newer` was read from the server. It is used until the live listener delivers something other than `replaced`. */
  const [fetched, setFetched] = useState<Record<'replaced' | 'newer', MailSequence>>()
  const sequence = fetched && isSame(fetched.replaced, liveSequence) ? fetched.newer : liveSequence
  if (fetched && sequence === liveSequence) setFetched(undefined)
  const { id } = sequence
  const storageKey = `mailSequence.${wsId}.${id}`
  const edit = useRecordEdit<SequenceFields>(storageKey, toSequenceFields(sequence))
  const stored = applyFieldChanges(sequence, edit.stored)
  const plan = applyFieldChanges(sequence, edit.fields)

  function describe(changes: Partial<SequenceFields>): string[] {
    const { name, trigger, window, stopTagId, allowReenroll } = changes
    const waits = plan.steps.map((step, index) => {
      const wait = changes[`wait.${step.id}`]
      return wait ? `${t('seq.steps.email', { n: index + 1 })}: ${formatWait(t, wait, index === 0)}` : ''
    })
    return [
      name ?? '',
      trigger ? triggerLine(t, trigger, lists) : '',
      ...waits,
      window === undefined ? '' : formatWindow(t, window),
      stopTagId ? `${t('seq.stop.label')}: ${findName(t, lists.tags, stopTagId)}` : '',
      stopTagId === null ? t('seq.stop.none') : '',
      allowReenroll ? t('seq.again.label') : '',
    ]
  }

  const lastSavedChanges = useRef<Partial<SequenceFields>>({})
  // Saves run one after the other, so that each starts from the result of the last.
  const lastSave = useRef<Promise<unknown>>(Promise.resolve())
  /** Resolves to false if the save was cancelled. */
  function save(changeSteps = keepSteps): Promise<boolean> {
    const saved = lastSave.current.then(() =>
      edit.save({
        write: (changes, check) =>
          changeMailSequence(wsId, id, (now) => {
            check(toSequenceFields(now))
            lastSavedChanges.current = changes
            const next = applyFieldChanges(now, changes)
            const { steps, mails } = changeSteps(next)
            return { sequence: { ...next, steps }, mails }
          }),
        describe,
      }),
    )
    lastSave.current = saved.catch(() => {})
    return saved
  }

  const { hasChanges, change, undo } = edit
  const savePending = async () => !hasChanges || (await save())

  /**
   * Saves the changes. Resolves to false if the save was cancelled. Throws if the server's version then differs from
   * what the member sees.
   */
  async function saveAndVerify(): Promise<boolean> {
    lastSavedChanges.current = {}
    if (!(await savePending())) return false
    const now = await readMailSequence(wsId, id)
    if (isSame(normalizeSequence(now), normalizeSequence(applyFieldChanges(plan, lastSavedChanges.current))))
      return true
    setFetched({ replaced: liveSequence, newer: now })
    throw i18nError('editing.overtaken', 'The automation has changed elsewhere.')
  }

  // An archived automation can't be saved any more. Other screens list unsaved changes only after `markSubmitted`.
  const isLost = hasChanges && sequence.status === 'archived'
  useEffect(() => {
    if (isLost && !submittedPath(uid, storageKey)) markSubmitted(uid, storageKey)
  }, [isLost, uid, storageKey])
  const lostChanges = isLost ? describe(edit.changes).filter(Boolean) : null

  return { plan, stored, hasChanges, lostChanges, change, undo, save, savePending, saveAndVerify }
}

export type SequenceEdit = ReturnType<typeof useSequenceEdit>
