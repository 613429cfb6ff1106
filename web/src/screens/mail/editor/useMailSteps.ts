import { useRef, useState } from 'react'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { EditHistory } from '../../../components/editing/EditHistory.ts'
import { mergeMail } from '../../../components/mail/writing/mailEdit.ts'
import type { MailWriting } from './useMailWriting.ts'

const HISTORY_LIMIT = 100

export type MailChange = (content: MailDocument) => MailDocument

const read = (snapshot: string) => JSON.parse(snapshot) as MailDocument

/** Undo and redo in an open e-mail: its changes, and the way back through them. */
export function useMailSteps({ latest, setEdit, openText }: MailWriting) {
  const [history] = useState(() => new EditHistory(JSON.stringify(latest.current.content), HISTORY_LIMIT))
  const [steps, setSteps] = useState({ canUndo: false, canRedo: false })
  /** What the last step has made, as long as nobody else has changed it. */
  const own = useRef<MailDocument | null>(latest.current.content)
  const taken = useRef(0)
  /** What others had made of it before a step: such a snapshot is no step of this person. */
  const [foreign] = useState(() => new Set<string>())

  function show(content: MailDocument) {
    own.current = content
    setEdit((held) => ({ ...held, content }))
    const { canUndo, canRedo } = history
    setSteps((before) =>
      before.canUndo === canUndo && before.canRedo === canRedo ? before : { canUndo, canRedo },
    )
  }

  /** `joins`: it goes on with the change just before it, as typing in a field does. */
  function record(change: MailChange, joins = false) {
    const before = latest.current.content
    const content = change(before)
    if (content === before) return
    if (before !== own.current) {
      const snapshot = JSON.stringify(before)
      if (snapshot !== history.current) foreign.add(snapshot)
      history.record(snapshot, false, 0)
    }
    history.record(JSON.stringify(content), joins)
    taken.current++
    show(content)
  }

  /** What is typed in an open text comes first: nothing writes over it, nor does it write over anything later. */
  function commitContent(change: MailChange, { merge = false } = {}) {
    openText.current?.commit()
    record(change, merge)
  }

  /** Takes one step of one's own. What others have changed since stays. */
  function go(isForward: boolean) {
    openText.current?.commit()
    taken.current++
    const step = () => (isForward ? history.redo() : history.undo())
    let from = history.current
    let to = step()
    const now = latest.current.content
    let isOwn = now === own.current
    // The step from somebody else's version, or to it, is theirs.
    while (to !== undefined && foreign.has(isForward ? to : from)) {
      from = to
      to = step()
      isOwn = false
    }
    if (to === undefined) show(now)
    // Where others have written on since, theirs stays.
    else show(isOwn ? read(to) : mergeMail(read(from), read(to), now, 'theirs').content)
    if (!isOwn) own.current = null
  }

  return {
    ...steps,
    commitContent,
    /** What an open text gives. */
    commitText: (change: MailChange) => record(change),
    /** What belongs to no step, and comes again after each. */
    fill(change: MailChange) {
      const content = change(latest.current.content)
      if (content === latest.current.content) return
      const isOwn = latest.current.content === own.current
      show(content)
      if (!isOwn) own.current = null
    },
    /** How many there have been, those back included. What others write is none, nor is a save. */
    count: () => taken.current,
    undo: () => go(false),
    redo: () => go(true),
  }
}
