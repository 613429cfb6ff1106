import type { Node } from 'prosemirror-model'
import { type Command, EditorState, Selection } from 'prosemirror-state'
import { EditorView } from 'prosemirror-view'
import {
  type MouseEvent,
  type RefObject,
  startTransition,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { flushSync } from 'react-dom'
import type { MailParagraph, MailRun } from '../../../../../../shared/mail/document/mailDocument.ts'
import { isSame } from '../../../../../../shared/merging.ts'
import { TEXT_SCHEMAS, type TextMode } from './mailTextSchema.ts'
import { removeSlashCommand } from './textCommands.ts'
import {
  type EditorNode,
  headingToEditorDoc,
  normalizeHeadingDoc,
  normalizeTextDoc,
  parasToEditorDoc,
} from './textNodes.ts'
import { mailEditorExtensions, type TextEvents } from './textPlugins.ts'

/** The text is committed to the e-mail after this pause in typing, as one undo step. */
const COMMIT_AFTER_MS = 500
/** While a member types without a pause, the text is committed this long after the first change. */
const COMMIT_AT_LATEST_MS = 3000

export type TextValue = MailRun[] | MailParagraph[]

/** The text that is being edited. The newest typing is not in the e-mail until `commit` adds it. */
export interface OpenText {
  commit: () => void
  /** Removes a typed "/" command, inserts `letter`, and focuses the text again. */
  resumeEditing: (letter?: string) => void
}

interface TextViewOptions extends TextEvents {
  mode: TextMode
  value: TextValue
  pressedAt: RefObject<MouseEvent | null>
  onCommit: (value: TextValue) => void
  openText: RefObject<OpenText | null>
  placeholder: string
  label: string
}

const normalizeDoc = (mode: TextMode, doc: Node): TextValue =>
  (mode === 'heading' ? normalizeHeadingDoc : normalizeTextDoc)(doc.toJSON() as EditorNode)

/** Replaces only the part that differs. Replacing the whole text would move the caret. */
function withDocument(state: EditorState, next: Node): EditorState {
  const start = state.doc.content.findDiffStart(next.content)
  const ends = state.doc.content.findDiffEnd(next.content)
  if (start === null || !ends) return state
  // With repeated letters, the searches from both ends can overlap, for example when "a" becomes "aa".
  const overlap = Math.max(0, start - Math.min(ends.a, ends.b))
  const change = state.tr.replace(start, ends.a + overlap, next.slice(start, ends.b + overlap))
  return state.apply(change.setMeta('addToHistory', false))
}

/** A press beside the text counts for the nearest place in it. */
function moveCaretTo(view: EditorView, { clientX, clientY }: MouseEvent) {
  const { left, right, top, bottom } = view.dom.getBoundingClientRect()
  const place = view.posAtCoords({
    left: Math.max(left + 1, Math.min(clientX, right - 1)),
    top: Math.max(top + 1, Math.min(clientY, bottom - 1)),
  })
  if (!place) return
  const { doc, tr } = view.state
  view.dispatch(tr.setSelection(Selection.near(doc.resolve(place.pos))).scrollIntoView())
}

export function useTextView(options: TextViewOptions) {
  const { mode, value, pressedAt, openText } = options
  const editorRef = useRef<HTMLDivElement>(null)
  const view = useRef<EditorView>(null)
  /** The value that was last loaded into the editor, or committed from it. */
  const syncedValue = useRef(value)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const firstChangeAt = useRef(0)
  const [state, setState] = useState<EditorState>()

  const schema = TEXT_SCHEMAS[mode]
  const buildDoc = (text: TextValue) =>
    schema.nodeFromJSON(
      mode === 'heading' ? headingToEditorDoc(text as MailRun[]) : parasToEditorDoc(text as MailParagraph[]),
    )

  const commit = useEffectEvent(() => {
    clearTimeout(timer.current)
    if (timer.current === undefined || !view.current) return
    timer.current = undefined
    const next = normalizeDoc(mode, removeSlashCommand(view.current.state).doc)
    if (isSame(next, syncedValue.current)) return
    syncedValue.current = next
    options.onCommit(next)
  })

  const applyState = useEffectEvent((next: EditorState, isChanged: boolean) => {
    view.current?.updateState(next)
    // Rendering the toolbar has a low priority, so that it doesn't slow down typing.
    startTransition(() => setState(next))
    if (!isChanged) return
    if (timer.current === undefined) firstChangeAt.current = Date.now()
    clearTimeout(timer.current)
    const maxDelay = firstChangeAt.current + COMMIT_AT_LATEST_MS - Date.now()
    timer.current = setTimeout(commit, Math.max(0, Math.min(COMMIT_AFTER_MS, maxDelay)))
  })

  const createView = useEffectEvent((element: HTMLElement) => {
    const events: TextEvents = {
      onLeave: () => options.onLeave(),
      isMergeTag: (key) => options.isMergeTag(key),
      onFull: () => options.onFull(),
    }
    const doc = buildDoc(value)
    return new EditorView(
      { mount: element },
      {
        state: EditorState.create({
          doc,
          selection: Selection.atEnd(doc),
          plugins: mailEditorExtensions(schema, mode, options.placeholder, events),
        }),
        // The toolbar covers the upper edge of the canvas.
        scrollThreshold: { top: 56, right: 0, bottom: 0, left: 0 },
        scrollMargin: { top: 64, right: 5, bottom: 5, left: 5 },
        attributes: {
          class: 'bm-mail-editable',
          role: 'textbox',
          'aria-multiline': String(mode === 'text'),
          'aria-label': options.label,
        },
        dispatchTransaction(transaction) {
          const { state: next, transactions } = this.state.applyTransaction(transaction)
          applyState(
            next,
            transactions.some(({ docChanged }) => docChanged),
          )
        },
      },
    )
  })

  useLayoutEffect(() => {
    const editorView = createView(editorRef.current as HTMLDivElement)
    view.current = editorView
    const open: OpenText = {
      commit: () => commit(),
      resumeEditing(letter) {
        const change = removeSlashCommand(editorView.state)
        editorView.dispatch(letter ? change.insertText(letter) : change)
        editorView.focus()
      },
    }
    openText.current = open
    setState(editorView.state)
    editorView.focus()
    if (pressedAt.current) moveCaretTo(editorView, pressedAt.current)
    else editorView.dom.parentElement?.scrollIntoView({ block: 'nearest' })
    // Commits at once when the page is hidden or closed, because the timer may not run any more.
    const handleHide = () => flushSync(() => commit())
    window.addEventListener('pagehide', handleHide)
    document.addEventListener('visibilitychange', handleHide, { capture: true })
    // A phone's keyboard opens after the focus and may cover the caret. So each resize scrolls to the caret again.
    const frame = editorView.dom.ownerDocument.defaultView
    const showCaret = () => editorView.dispatch(editorView.state.tr.scrollIntoView())
    frame?.addEventListener('resize', showCaret)
    return () => {
      frame?.removeEventListener('resize', showCaret)
      commit()
      window.removeEventListener('pagehide', handleHide)
      document.removeEventListener('visibilitychange', handleHide, { capture: true })
      if (openText.current === open) openText.current = null
      view.current = null
      editorView.destroy()
    }
  }, [openText, pressedAt])

  const loadValue = useEffectEvent(() => {
    const editorView = view.current
    // Text that isn't committed yet wins over changes from outside.
    if (!editorView || timer.current !== undefined || isSame(value, syncedValue.current)) return
    syncedValue.current = value
    editorView.updateState(withDocument(editorView.state, buildDoc(value)))
    setState(editorView.state)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(value): runs for every new value.
  useEffect(() => loadValue(), [value])

  function run(command: Command): boolean {
    const editorView = view.current
    if (!editorView) return false
    editorView.focus()
    return command(editorView.state, editorView.dispatch, editorView)
  }

  /** The distance from the top of the editor to the lower end of the caret, in pixels. */
  function caretBottom(): number {
    const open = view.current
    const top = editorRef.current?.parentElement?.getBoundingClientRect().top ?? 0
    return open ? open.coordsAtPos(open.state.selection.from).bottom - top : 0
  }

  return { editorRef, state, run, caretBottom, commit: () => commit(), focus: () => view.current?.focus() }
}
