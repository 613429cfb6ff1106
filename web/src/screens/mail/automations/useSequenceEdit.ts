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

/** Adds or removes steps in the server's version of the automation. */
type StepsChange = (plan: SequencePlan) => { steps: SequencePlan['steps']; mails: StepMails }

const sameSteps: StepsChange = ({ steps }) => ({ steps, mails: {} })

/** An automation with its unsaved changes, which are stored locally until they are saved. */
export function useSequenceEdit(wsId: string, heard: MailSequence, lists: SequenceLists) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  /**
   * A version that was read from the server. Used until the live listener, which may be slower, delivers a change too.
   */
  const [read, setRead] = useState<Record<'over' | 'now', MailSequence>>()
  const sequence = read && isSame(read.over, heard) ? read.now : heard
  if (read && sequence === heard) setRead(undefined)
  const { id } = sequence
  const keptAs = `mailSequence.${wsId}.${id}`
  const edit = useRecordEdit<SequenceFields>(keptAs, sequenceFieldsOf(sequence))
  const stored = withChanges(sequence, edit.stored)
  const plan = withChanges(sequence, edit.fields)

  /** Turns the changes that a colleague has saved meanwhile into readable texts. */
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

  /** The changes in the last save. The member may have typed more since. */
  const sent = useRef<Partial<SequenceFields>>({})
  // Saves run one after the other, so that each starts from the result of the last.
  const last = useRef<Promise<unknown>>(Promise.resolve())
  /** Resolves to false if the member keeps a colleague's version instead. */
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

  /** Before the automation goes live: saves, then checks that the server has what the member sees. */
  async function saveSeen(): Promise<boolean> {
    sent.current = {}
    if (!(await savePending())) return false
    const now = await readMailSequence(wsId, id)
    if (isSame(normalizeSequence(now), normalizeSequence(withChanges(plan, sent.current)))) return true
    setRead({ over: heard, now })
    throw i18nError('editing.overtaken', 'The automation has changed elsewhere.')
  }

  // An archived automation can't be saved any more. Marking its changes as unsaved makes other screens report them too.
  const isLost = hasChanges && sequence.status === 'archived'
  useEffect(() => {
    if (isLost && !wantedAt(uid, keptAs)) wantSaved(uid, keptAs)
  }, [isLost, uid, keptAs])
  const lost = isLost ? describe(edit.changes).filter(Boolean) : null

  return { plan, stored, hasChanges, lost, change, undo, save, savePending, saveSeen }
}

export type SequenceEdit = ReturnType<typeof useSequenceEdit>
