import { useRef, useState } from 'react'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { EditHistory } from '../../../components/editing/EditHistory.ts'
import { mergeMail } from '../../../components/mail/merging/mergeMail.ts'
import type { MailWriting } from './useMailWriting.ts'

const HISTORY_LIMIT = 100

export type MailChange = (content: MailDocument) => MailDocument

const parseSnapshot = (snapshot: string) => JSON.parse(snapshot) as MailDocument

export function useMailHistory({ edit, readLatest, setEdit }: MailWriting) {
  const [history] = useState(() => new EditHistory(JSON.stringify(edit.content), HISTORY_LIMIT))
  const [steps, setSteps] = useState({ canUndo: false, canRedo: false })
  /**
   * The content after this editor's last change, or null if that content may include changes by others. If the newest
   * content is another object, others may have changed the e-mail.
   */
  const ownContent = useRef<MailDocument | null>(edit.content)
  const stepCount = useRef(0)
  /** Snapshots with changes by others. Undo and redo skip them. */
  const [othersSnapshots] = useState(() => new Set<string>())

  function show(content: MailDocument) {
    ownContent.current = content
    setEdit((latest) => ({ ...latest, content }))
    const { canUndo, canRedo } = history
    setSteps((before) =>
      before.canUndo === canUndo && before.canRedo === canRedo ? before : { canUndo, canRedo },
    )
  }

  /** With `joins`, quick changes in a row become one undo step. */
  function commitContent(change: MailChange, { joins = false } = {}) {
    const before = readLatest().content
    const content = change(before)
    if (content === before) return
    if (before !== ownContent.current) {
      const snapshot = JSON.stringify(before)
      if (snapshot !== history.current) othersSnapshots.add(snapshot)
      // With the time 0, the next step can't join this one.
      history.record(snapshot, false, 0)
    }
    history.record(JSON.stringify(content), joins)
    stepCount.current++
    show(content)
  }

  function undoOrRedo(isForward: boolean) {
    const now = readLatest().content
    stepCount.current++
    const step = () => (isForward ? history.redo() : history.undo())
    let from = history.current
    let to = step()
    let isOwn = now === ownContent.current
    while (to !== undefined && othersSnapshots.has(isForward ? to : from)) {
      from = to
      to = step()
      isOwn = false
    }
    if (to === undefined) show(now)
    // If others may have changed the e-mail since, the step is merged into their version.
    else
      show(
        isOwn ? parseSnapshot(to) : mergeMail(parseSnapshot(from), parseSnapshot(to), now, 'remote').content,
      )
    if (!isOwn) ownContent.current = null
  }

  return {
    ...steps,
    commitContent,
    /**
     * Applies a change that is no undo step, such as the URL of a picture. Undo can remove that change. The caller then
     * has to apply it again.
     */
    applyWithoutStep(change: MailChange) {
      const before = readLatest().content
      const content = change(before)
      if (content === before) return
      const isOwn = before === ownContent.current
      show(content)
      if (!isOwn) ownContent.current = null
    },
    /** Counts the member's changes, including undo and redo. */
    count: () => stepCount.current,
    undo: () => undoOrRedo(false),
    redo: () => undoOrRedo(true),
  }
}
