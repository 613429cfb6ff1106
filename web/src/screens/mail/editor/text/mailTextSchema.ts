/*
 * Defines what a heading and a text may contain in the ProseMirror editor, and how this is read
 * from and written to the DOM. Both schemas share their marks, paragraphs and merge tags, but only
 * the one for texts has lists. The names of nodes, marks and attributes also appear in the JSON
 * that `textNodes.ts` builds and reads, so they have to change together.
 */
import { type DOMOutputSpec, type MarkSpec, type NodeSpec, Schema } from 'prosemirror-model'
import { bulletList, listItem, orderedList } from 'prosemirror-schema-list'
import { sanitizeMailHref } from '../../../../../../shared/mail/document/mailValues.ts'

export type TextMode = 'heading' | 'text'

/**
 * Counts 500 to 900 as bold, so 600 matches, while 400 and `normal` do not.
 */
const BOLD_WEIGHT = /^(?:bold|[5-9]00)$/

/**
 * In `getAttrs`, `false` means that a rule does not match, and `null` that it matches without
 * attributes. Hence the form `test && null`.
 */
const marks: Record<string, MarkSpec> = {
  bold: {
    parseDOM: [
      { tag: 'strong' },
      // Some programs wrap everything that is copied in a "b" with normal weight.
      { tag: 'b', getAttrs: (element) => element.style.fontWeight !== 'normal' && null },
      { style: 'font-weight', getAttrs: (weight) => BOLD_WEIGHT.test(weight) && null },
    ],
    toDOM: () => ['strong', 0],
  },
  italic: {
    parseDOM: [{ tag: 'em' }, { tag: 'i' }, { style: 'font-style=italic' }],
    toDOM: () => ['em', 0],
  },
  link: {
    attrs: { href: { default: null } },
    inclusive: false,
    parseDOM: [
      {
        tag: 'a[href]',
        getAttrs(element) {
          const href = sanitizeMailHref(element.getAttribute('href'))
          // A refused address gives no link, but its text is still kept.
          return href ? { href } : false
        },
      },
    ],
    toDOM: ({ attrs }) => ['a', { href: attrs.href, target: '_blank', rel: 'noopener noreferrer' }, 0],
  },
}

const mergeTag: NodeSpec = {
  group: 'inline',
  inline: true,
  atom: true,
  selectable: true,
  draggable: false,
  attrs: { tag: { default: '' }, fb: { default: '' } },
  parseDOM: [
    {
      tag: 'span[data-merge-tag]',
      getAttrs: (element) => ({
        tag: element.getAttribute('data-merge-tag') ?? '',
        fb: element.getAttribute('data-fallback') ?? '',
      }),
    },
  ],
  toDOM: ({ attrs: { tag, fb } }) => [
    'span',
    { 'data-merge-tag': tag, 'data-fallback': fb, class: 'bm-mail-tag', contenteditable: 'false' },
    fb || `{{${tag}}}`,
  ],
}

const hardBreak: NodeSpec = {
  group: 'inline',
  inline: true,
  selectable: false,
  toDOM: (): DOMOutputSpec => ['br'],
}

/**
 * A table row is read as a paragraph, so the rows of a pasted table do not run together.
 */
const nodes: Record<string, NodeSpec> = {
  doc: { content: 'block+' },
  text: { group: 'inline' },
  paragraph: {
    group: 'block',
    content: 'inline*',
    parseDOM: [{ tag: 'p' }, { tag: 'tr' }],
    toDOM: () => ['p', 0],
  },
  mergeTag,
}

/**
 * List items hold paragraphs only, so lists cannot be nested. The stored format has no place for
 * nested lists either.
 */
export const TEXT_SCHEMAS: Record<TextMode, Schema> = {
  // Stored headings may contain line breaks, although none can be typed or pasted.
  heading: new Schema({ marks, nodes: { ...nodes, hardBreak } }),
  text: new Schema({
    marks,
    nodes: {
      ...nodes,
      hardBreak: { ...hardBreak, parseDOM: [{ tag: 'br' }] },
      bulletList: { ...bulletList, group: 'block', content: 'listItem+' },
      orderedList: { ...orderedList, group: 'block', content: 'listItem+' },
      listItem: { ...listItem, content: 'paragraph+' },
    },
  }),
}
