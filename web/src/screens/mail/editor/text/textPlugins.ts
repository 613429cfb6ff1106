import { baseKeymap, chainCommands, toggleMark } from 'prosemirror-commands'
import { history, redo, undo } from 'prosemirror-history'
import { keymap } from 'prosemirror-keymap'
import { Fragment, type Node, type Schema, Slice } from 'prosemirror-model'
import { liftListItem, splitListItem } from 'prosemirror-schema-list'
import { type Command, Plugin, PluginKey } from 'prosemirror-state'
import { Decoration, DecorationSet, type EditorView } from 'prosemirror-view'
import { MAIL_LIMITS } from '../../../../../../shared/mail/document/mailDocument.ts'
import { MERGE_TAG_PATTERN } from '../../../../../../shared/mail/document/mailMarkup.ts'
import type { TextMode } from './mailTextSchema.ts'
import { type EditorNode, editorDocToParas, fitsInBlock } from './textNodes.ts'

export interface TextEvents {
  /** Out of the text, by a key. */
  onLeave: () => void
  /** Whether readers have a field by that name. */
  isField: (key: string) => boolean
  /** More was written or pasted than a block can hold, and was not taken. */
  onFull: () => void
}

/** Everything that the text does beside showing itself. */
export const mailEditorExtensions = (
  schema: Schema,
  mode: TextMode,
  placeholder: string,
  events: TextEvents,
): Plugin[] => [
  limits(events),
  tables,
  ...(mode === 'heading' ? [singleLine(schema)] : []),
  typedFields(events),
  keymap(mode === 'heading' ? { Enter: leaving(events), 'Shift-Enter': () => true } : textKeys(schema)),
  keymap({
    ...bothCases('b', toggleMark(schema.marks.bold as NonNullable<typeof schema.marks.bold>)),
    ...bothCases('i', toggleMark(schema.marks.italic as NonNullable<typeof schema.marks.italic>)),
    'Mod-z': undo,
    'Shift-Mod-z': redo,
    'Mod-y': redo,
    Escape: leaving(events),
  }),
  keymap(baseKeymap),
  history(),
  mailPlaceholder(placeholder),
]

const bothCases = (key: string, command: Command) => ({
  [`Mod-${key}`]: command,
  [`Shift-Mod-${key}`]: command,
})

const leaving =
  ({ onLeave }: TextEvents): Command =>
  () => {
    onLeave()
    return true
  }

function textKeys({ nodes }: Schema): Record<string, Command> {
  const { hardBreak, listItem } = nodes as Record<
    'hardBreak' | 'listItem',
    NonNullable<(typeof nodes)[string]>
  >
  const breakLine: Command = (state, dispatch) => {
    dispatch?.(state.tr.replaceSelectionWith(hardBreak.create()).scrollIntoView())
    return true
  }
  const leaveList = liftListItem(listItem)
  return {
    Enter: chainCommands(splitListItem(listItem), leaveList),
    'Shift-Enter': breakLine,
    'Mod-Enter': breakLine,
    // At the beginning of an item, where it would join the one before.
    Backspace: (state, dispatch) => {
      const { $from, empty } = state.selection
      return empty && $from.parentOffset === 0 && leaveList(state, dispatch)
    },
  }
}

/** What is pasted into a heading comes in one line. */
const singleLine = (schema: Schema) =>
  new Plugin({
    props: {
      transformPasted(slice) {
        const inline: Node[] = []
        slice.content.descendants((node) => {
          if (!node.isTextblock) return true
          if (inline.length > 0 && node.childCount > 0) inline.push(schema.text(' '))
          inline.push(...node.children)
          return false
        })
        return inline.length > 0 ? new Slice(Fragment.from(inline), 0, 0) : slice
      },
    },
  })

/** Of a table that is pasted each row becomes a line, with a space between its cells. */
const tables = new Plugin({
  props: {
    transformPastedHTML(markup) {
      if (!/<t[dh]\b/i.test(markup)) return markup
      const { body } = new DOMParser().parseFromString(markup, 'text/html')
      for (const cell of body.querySelectorAll('td + td, td + th, th + td, th + th')) cell.prepend(' ')
      return body.innerHTML
    },
  },
})

const TYPED_FIELD = new RegExp(MERGE_TAG_PATTERN, 'gi')

/** Marks what a keyboard has just finished with. */
const COMPOSED = 'composed'

const jsonOf = (doc: Node) => doc.toJSON() as EditorNode

const limits = ({ onFull }: TextEvents) =>
  new Plugin({
    filterTransaction({ docChanged, doc }, state) {
      const isTaken =
        !docChanged ||
        doc.content.size <= state.doc.content.size ||
        fitsInBlock(editorDocToParas(jsonOf(doc))) ||
        !fitsInBlock(editorDocToParas(jsonOf(state.doc)))
      if (!isTaken) onFull()
      return isTaken
    },
  })

/** {{first_name|there}} becomes the field that it says, be it typed or pasted. A phone begins it with a capital. */
function typedFields({ isField }: TextEvents) {
  let view: EditorView | undefined
  return new Plugin({
    view(opened) {
      view = opened
      return {}
    },
    props: {
      handleDOMEvents: {
        compositionend(composed) {
          setTimeout(
            () => composed.isDestroyed || composed.dispatch(composed.state.tr.setMeta(COMPOSED, true)),
          )
        },
      },
    },
    appendTransaction(transactions, _before, { doc, schema, tr }) {
      const isNew = transactions.some((one) => one.docChanged || one.getMeta(COMPOSED))
      // A keyboard that is still at work on a word would write it once more.
      if (!isNew || view?.composing) return null
      doc.descendants(({ text = '', marks }, place) => {
        for (const { 0: whole, 1: typed = '', 2: fallback = '', index } of text.matchAll(TYPED_FIELD)) {
          const tag = typed.toLowerCase()
          // What has no room in a field is read in the text just the same.
          if (!isField(tag) || fallback.trim().length > MAIL_LIMITS.fallback) continue
          const from = tr.mapping.map(place + index)
          const field = schema.node('mergeTag', { tag, fb: fallback.trim() }, undefined, marks)
          tr.replaceWith(from, from + whole.length, field)
        }
      })
      return tr.docChanged ? tr : null
    },
  })
}

const mailPlaceholder = (text: string) =>
  new Plugin({
    key: new PluginKey('mailPlaceholder'),
    props: {
      decorations({ doc }) {
        const { firstChild } = doc
        if (doc.childCount !== 1 || !firstChild?.isTextblock || firstChild.childCount > 0) return null
        const shown = { class: 'bm-mail-empty', 'data-placeholder': text }
        return DecorationSet.create(doc, [Decoration.node(0, firstChild.nodeSize, shown)])
      },
    },
  })
