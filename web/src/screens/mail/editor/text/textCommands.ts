import type { MarkType, NodeType } from 'prosemirror-model'
import { liftListItem, wrapInList } from 'prosemirror-schema-list'
import { type Command, type EditorState, Selection, TextSelection, type Transaction } from 'prosemirror-state'
import { sanitizeMailHref } from '../../../../../../shared/mail/document/mailValues.ts'
import { TEXT_SCHEMAS } from './mailTextSchema.ts'

const markOf = ({ schema }: EditorState, name: string) => schema.marks[name] as MarkType
const nodeOf = ({ schema }: EditorState, name: string) => schema.nodes[name] as NodeType

export function isMarkActive(state: EditorState, name: 'bold' | 'italic' | 'link'): boolean {
  const mark = markOf(state, name)
  const { from, to, empty, $from } = state.selection
  if (!empty) return state.doc.rangeHasMark(from, to, mark)
  return (
    Boolean(mark.isInSet(state.storedMarks ?? $from.marks())) || (name === 'link' && linkAt(state) !== null)
  )
}

/** The link at the start of the selection, with its whole range. */
export function linkAt(state: EditorState): { from: number; to: number; href: string } | null {
  const { $from } = state.selection
  const link = markOf(state, 'link')
  const { parent } = $from
  const linkMark = [parent.childAfter($from.parentOffset), parent.childBefore($from.parentOffset)]
    .map(({ node }) => node && link.isInSet(node.marks))
    .find(Boolean)
  if (!linkMark) return null
  // A link may consist of several text nodes, for example with a bold word.
  const ranges: { from: number; to: number }[] = []
  parent.forEach((node, offset) => {
    if (!linkMark.isInSet(node.marks)) return
    const from = $from.start() + offset
    const last = ranges.at(-1)
    if (last?.to === from) last.to = from + node.nodeSize
    else ranges.push({ from, to: from + node.nodeSize })
  })
  const range = ranges.find(({ from, to }) => from <= $from.pos && $from.pos <= to)
  return range ? { ...range, href: String(linkMark.attrs.href ?? '') } : null
}

function linkRange(state: EditorState) {
  const { from, to } = state.selection
  const link = linkAt(state)
  return link && link.from <= from && to <= link.to ? link : { from, to }
}

/** Otherwise, the next typed letter would replace the selected text. */
const moveBehind = (tr: Transaction, position: number) =>
  tr.setSelection(Selection.near(tr.doc.resolve(tr.mapping.map(position)), -1))

/**
 * Links the selected text, or changes the URL of the link at the cursor. If there is neither, inserts the URL itself as
 * a linked text.
 */
export const setMailLink =
  (url: string): Command =>
  (state, dispatch) => {
    const href = sanitizeMailHref(url)
    if (!href) return false
    const { from, to } = linkRange(state)
    const mark = markOf(state, 'link').create({ href })
    const { tr } = state
    if (from === to) tr.insert(from, state.schema.text(href.replace(/^mailto:/i, ''), [mark]))
    else tr.addMark(from, to, mark)
    dispatch?.(moveBehind(tr, to))
    return true
  }

export const unsetMailLink = (): Command => (state, dispatch) => {
  const { from, to } = linkRange(state)
  dispatch?.(moveBehind(state.tr.removeMark(from, to, markOf(state, 'link')), to))
  return true
}

export const toggleList =
  (name: 'bulletList' | 'orderedList'): Command =>
  (state, dispatch) => {
    const { $from, $to } = state.selection
    const { doc } = state
    const selectedNodes = doc.children.slice($from.index(0), $to.indexAfter(0))
    const [first] = selectedNodes
    if (selectedNodes.length === 1 && first?.type.name === name && $from.depth > 0)
      return liftListItem(nodeOf(state, 'listItem'))(state, dispatch)
    if (selectedNodes.length === 1 && first?.isTextblock)
      return wrapInList(nodeOf(state, name))(state, dispatch)
    const [start, end] = [$from.posAtIndex($from.index(0), 0), $to.posAtIndex($to.indexAfter(0), 0)]
    // Keeps the cursor in a list that gets the other kind. Replacing the list would select all of it.
    if (selectedNodes.length === 1 && first?.type.name !== name) {
      dispatch?.(state.tr.setNodeMarkup(start, nodeOf(state, name)))
      return true
    }

    const items = selectedNodes.flatMap((node) =>
      node.isTextblock ? [nodeOf(state, 'listItem').create(null, node)] : [...node.children],
    )
    const isSuchList = selectedNodes.every((node) => node.type.name === name)
    const next = isSuchList
      ? items.flatMap((item) => [...item.children])
      : [nodeOf(state, name).create(null, items)]
    const tr = state.tr.replaceWith(start, end, next)
    const length = next.reduce((sum, node) => sum + node.nodeSize, 0)
    tr.setSelection(TextSelection.between(tr.doc.resolve(start), tr.doc.resolve(start + length)))
    dispatch?.(tr)
    return true
  }

/** Whether the cursor is right after "{{", which opens the menu of merge tags. */
export const isMergeTagStarted = ({ selection: { empty, $from } }: EditorState): boolean =>
  empty && $from.parent.textBetween(Math.max(0, $from.parentOffset - 2), $from.parentOffset) === '{{'

/** Whether the text is only "/", which opens the menu of blocks. Headings have no such menu. */
export const isSlashCommand = ({ doc, schema }: EditorState): boolean =>
  schema === TEXT_SCHEMAS.text &&
  doc.childCount === 1 &&
  doc.firstChild?.content.size === 1 &&
  doc.textContent === '/'

export const removeSlashCommand = (state: EditorState): Transaction =>
  isSlashCommand(state) ? state.tr.delete(1, 2) : state.tr

export const insertMergeTag =
  (tag: string, fb: string): Command =>
  (state, dispatch) => {
    const { from } = state.selection
    const { tr } = state
    if (isMergeTagStarted(state)) tr.delete(from - 2, from)
    dispatch?.(tr.replaceSelectionWith(nodeOf(state, 'mergeTag').create({ tag, fb })).scrollIntoView())
    return true
  }
