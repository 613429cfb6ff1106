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
  /** Called for Enter in a heading. */
  onLeave: () => void
  isMergeTag: (key: string) => boolean
  /** Called when a change was rejected, because the block would get too much text. */
  onFull: () => void
}

export const mailEditorExtensions = (
  schema: Schema,
  mode: TextMode,
  placeholder: string,
  events: TextEvents,
): Plugin[] => [
  limitLength(events),
  pasteTableRows,
  ...(mode === 'heading' ? [pasteAsSingleLine(schema)] : []),
  replaceTypedMergeTags(events),
  keymap(mode === 'heading' ? headingKeys(events) : textKeys(schema)),
  keymap({
    ...withAndWithoutShift('b', toggleMark(schema.marks.bold as NonNullable<typeof schema.marks.bold>)),
    ...withAndWithoutShift('i', toggleMark(schema.marks.italic as NonNullable<typeof schema.marks.italic>)),
    'Mod-z': undo,
    'Shift-Mod-z': redo,
    'Mod-y': redo,
  }),
  keymap(baseKeymap),
  history(),
  mailPlaceholder(placeholder),
]

const withAndWithoutShift = (key: string, command: Command) => ({
  [`Mod-${key}`]: command,
  [`Shift-Mod-${key}`]: command,
})

const headingKeys = ({ onLeave }: TextEvents): Record<string, Command> => ({
  Enter() {
    onLeave()
    return true
  },
  'Shift-Enter': () => true,
})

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
    // At the beginning of an item, leaves the list instead of joining the item with the previous one.
    Backspace: (state, dispatch) => {
      const { $from, empty } = state.selection
      return empty && $from.parentOffset === 0 && leaveList(state, dispatch)
    },
  }
}

const pasteAsSingleLine = (schema: Schema) =>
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

/** Separates the cells of a pasted table with spaces. Otherwise their texts would run together. */
const pasteTableRows = new Plugin({
  props: {
    transformPastedHTML(markup) {
      if (!/<t[dh]\b/i.test(markup)) return markup
      const { body } = new DOMParser().parseFromString(markup, 'text/html')
      for (const cell of body.querySelectorAll('td + td, td + th, th + td, th + th')) cell.prepend(' ')
      return body.innerHTML
    },
  },
})

const TYPED_MERGE_TAG = new RegExp(MERGE_TAG_PATTERN, 'gi')

/** Marks the transaction after an input method (IME) has finished a word. */
const COMPOSED = 'composed'

const jsonOf = (doc: Node) => doc.toJSON() as EditorNode

/**
 * Rejects input that would exceed the maximum length of a block. A text that is already too long can still be edited.
 */
const limitLength = ({ onFull }: TextEvents) =>
  new Plugin({
    filterTransaction({ docChanged, doc }, state) {
      const isAccepted =
        !docChanged ||
        doc.content.size <= state.doc.content.size ||
        fitsInBlock(editorDocToParas(jsonOf(doc))) ||
        !fitsInBlock(editorDocToParas(jsonOf(state.doc)))
      if (!isAccepted) onFull()
      return isAccepted
    },
  })

/**
 * Replaces typed or pasted text such as {{first_name|there}} by a merge tag. Ignores the case, because phones begin
 * with a capital letter.
 */
function replaceTypedMergeTags({ isMergeTag }: TextEvents) {
  let view: EditorView | undefined
  return new Plugin({
    view(opened) {
      view = opened
      return {}
    },
    props: {
      handleDOMEvents: {
        compositionend(composedView) {
          setTimeout(
            () =>
              composedView.isDestroyed ||
              composedView.dispatch(composedView.state.tr.setMeta(COMPOSED, true)),
          )
        },
      },
    },
    appendTransaction(transactions, _before, { doc, schema, tr }) {
      const isNew = transactions.some((one) => one.docChanged || one.getMeta(COMPOSED))
      // Changing the text while an IME composes a word can insert the word twice.
      if (!isNew || view?.composing) return null
      doc.descendants(({ text = '', marks }, position) => {
        for (const { 0: match, 1: typed = '', 2: fallback = '', index } of text.matchAll(TYPED_MERGE_TAG)) {
          const tag = typed.toLowerCase()
          if (!isMergeTag(tag) || fallback.trim().length > MAIL_LIMITS.fallback) continue
          const from = tr.mapping.map(position + index)
          const field = schema.node('mergeTag', { tag, fb: fallback.trim() }, undefined, marks)
          tr.replaceWith(from, from + match.length, field)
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
