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
import { wantedAt, wantSaved } from '../../../services/unsaved.ts'
import { type SequenceFields, sequenceFieldsOf, withChanges } from './sequenceFields.ts'
import { nameIn, type SequenceLists, triggerLine, waitText, windowText } from './sequenceTexts.ts'

/** A change of which e-mails there are, to what is stored by then. */
type StepsChange = (plan: SequencePlan) => { steps: SequencePlan['steps']; mails: StepMails }

const sameSteps: StepsChange = ({ steps }) => ({ steps, mails: {} })

/** An automation with what is typed over it, which stays on the device until it is saved. */
export function useSequenceEdit(wsId: string, heard: MailSequence, lists: SequenceLists) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  /** What was read at the server, until its listener, which may be slower, has news too. */
  const [read, setRead] = useState<Record<'over' | 'now', MailSequence>>()
  const sequence = read && isSame(read.over, heard) ? read.now : heard
  if (read && sequence === heard) setRead(undefined)
  const { id } = sequence
  const keptAs = `mailSequence.${wsId}.${id}`
  const edit = useRecordEdit<SequenceFields>(keptAs, sequenceFieldsOf(sequence))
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

  /** What the last save has changed. Somebody may have typed on since the press for it. */
  const sent = useRef<Partial<SequenceFields>>({})
  // One save after the other: each begins with what the last one has made.
  const last = useRef<Promise<unknown>>(Promise.resolve())
  /** Says whether it is saved: a person may keep what a colleague has written instead. */
  function save(changeSteps = sameSteps): Promise<boolean> {
    const saved = last.current.then(() =>
      edit.save({
        write: (changes, check) =>
          changeMailSequence(wsId, id, (now) => {
            check(sequenceFieldsOf(now))
            sent.current = changes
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
  const savePending = async () => !hasChanges || (await save())

  /** The same before it goes live, which it does only as its person sees it. */
  async function saveSeen(): Promise<boolean> {
    sent.current = {}
    if (!(await savePending())) return false
    const now = await readMailSequence(wsId, id)
    if (isSame(normalizeSequence(now), normalizeSequence(withChanges(plan, sent.current)))) return true
    setRead({ over: heard, now })
    throw i18nError('editing.overtaken', 'The automation has changed elsewhere.')
  }

  // It can no longer be saved, and other screens tell of it too.
  const isLost = hasChanges && sequence.status === 'archived'
  useEffect(() => {
    if (isLost && !wantedAt(uid, keptAs)) wantSaved(uid, keptAs)
  }, [isLost, uid, keptAs])
  const lost = isLost ? describe(edit.changes).filter(Boolean) : null

  return { plan, stored, hasChanges, lost, change, undo, save, savePending, saveSeen }
}

export type SequenceEdit = ReturnType<typeof useSequenceEdit>
