import { type RefObject, useRef, useState } from 'react'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { EditHistory } from '../../../components/editing/EditHistory.ts'
import type { OpenText } from './text/useTextView.ts'
import type { MailWriting } from './useMailEdit.ts'

const HISTORY_LIMIT = 100

export type MailChange = (content: MailDocument) => MailDocument

/** The changes of an e-mail that is open, and the way back through them. */
export function useMailSteps({ latest, setEdit }: MailWriting) {
  const [history] = useState(() => new EditHistory(JSON.stringify(latest.current.content), HISTORY_LIMIT))
  const [steps, setSteps] = useState({ canUndo: false, canRedo: false })
  /** What the last step has made. */
  const own = useRef(latest.current.content)
  const openText: RefObject<OpenText | null> = useRef(null)

  function show(content: MailDocument) {
    own.current = content
    setEdit((held) => ({ ...held, content }))
    const { canUndo, canRedo } = history
    setSteps((before) =>
      before.canUndo === canUndo && before.canRedo === canRedo ? before : { canUndo, canRedo },
    )
  }

  /** What others have changed since the last step is a step of its own, which nothing joins. */
  function keepForeign() {
    const { content } = latest.current
    if (content !== own.current) history.record(JSON.stringify(content), false, 0)
  }

  /** `joins`: it goes on with the change just before it, as typing in a field does. */
  function record(change: MailChange, joins = false) {
    const before = latest.current.content
    const content = change(before)
    if (content === before) return
    keepForeign()
    history.record(JSON.stringify(content), joins)
    show(content)
  }

  /** What is typed in an open text comes first: nothing writes over it, nor does it write over anything later. */
  function commitContent(change: MailChange, { merge = false } = {}) {
    openText.current?.commit()
    record(change, merge)
  }

  function goTo(snapshot: string | undefined) {
    if (snapshot) show(JSON.parse(snapshot) as MailDocument)
  }

  return {
    ...steps,
    openText,
    commitContent,
    /** What an open text gives. */
    commitText: (change: MailChange) => record(change),
    /** What belongs to no step, and comes again after each. */
    fill(change: MailChange) {
      const content = change(latest.current.content)
      if (content !== latest.current.content) show(content)
    },
    undo() {
      openText.current?.commit()
      keepForeign()
      goTo(history.undo())
    },
    redo() {
      openText.current?.commit()
      goTo(history.redo())
    },
  }
}
