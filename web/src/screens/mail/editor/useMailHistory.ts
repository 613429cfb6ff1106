import { useRef, useState } from 'react'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { EditHistory } from '../../../components/editing/EditHistory.ts'
import { mergeMail } from '../../../components/mail/merging/mergeMail.ts'
import type { MailWriting } from './useMailWriting.ts'

const HISTORY_LIMIT = 100

export type MailChange = (content: MailDocument) => MailDocument

const parseSnapshot = (snapshot: string) => JSON.parse(snapshot) as MailDocument

export function useMailHistory({ latest, setEdit, openText }: MailWriting) {
  const [history] = useState(() => new EditHistory(JSON.stringify(latest.current.content), HISTORY_LIMIT))
  const [steps, setSteps] = useState({ canUndo: false, canRedo: false })
  /**
   * The content after this editor's last change, or null if that content may include changes by others. If the newest
   * content is another object, others may have changed the e-mail.
   */
  const ownContent = useRef<MailDocument | null>(latest.current.content)
  const stepCount = useRef(0)
  /** Snapshots with changes by others. Undo and redo skip them. */
  const [othersSnapshots] = useState(() => new Set<string>())

  function show(content: MailDocument) {
    ownContent.current = content
    setEdit((edit) => ({ ...edit, content }))
    const { canUndo, canRedo } = history
    setSteps((before) =>
      before.canUndo === canUndo && before.canRedo === canRedo ? before : { canUndo, canRedo },
    )
  }

  /** With `joins`, quick changes in a row become one undo step. */
  function record(change: MailChange, joins = false) {
    const before = latest.current.content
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

  /** First commits the text that is being typed, so that neither change overwrites the other. */
  function commitContent(change: MailChange, { joins = false } = {}) {
    openText.current?.commit()
    record(change, joins)
  }

  function undoOrRedo(isForward: boolean) {
    openText.current?.commit()
    stepCount.current++
    const step = () => (isForward ? history.redo() : history.undo())
    let from = history.current
    let to = step()
    const now = latest.current.content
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
    /** Records the typed text itself. `commitContent` would first commit that text again. */
    commitText: (change: MailChange) => record(change),
    /**
     * Applies a change that is no undo step, such as the URL of a picture. Undo can remove that change. The caller then
     * has to apply it again.
     */
    applyWithoutStep(change: MailChange) {
      const content = change(latest.current.content)
      if (content === latest.current.content) return
      const isOwn = latest.current.content === ownContent.current
      show(content)
      if (!isOwn) ownContent.current = null
    },
    /** Counts the member's changes, including undo and redo. */
    count: () => stepCount.current,
    undo: () => undoOrRedo(false),
    redo: () => undoOrRedo(true),
  }
}
