/*
 * Converts stored mail texts to ProseMirror JSON and back, and checks them against the limits. A
 * line break is a `\n` inside a stored run, but a `hardBreak` node in the editor. The way back
 * merges what the editor holds in separate nodes, so the runs may be cut differently from before,
 * with the same text and tags. Everything works on plain JSON without a schema, so callers have to
 * load the result into the right one.
 */
import {
  isTagRun,
  MAIL_LIMITS,
  type MailParagraph,
  type MailRun,
} from '../../../../../../shared/mail/document/mailDocument.ts'
import {
  normalizeMailParas,
  normalizeMailRuns,
} from '../../../../../../shared/mail/document/normalizeMail.ts'

/** A ProseMirror node as JSON. */
export interface EditorNode {
  type: string
  text?: string
  attrs?: Record<string, unknown>
  marks?: { type: string; attrs?: Record<string, unknown> }[]
  content?: EditorNode[]
}

export function runsToEditorNodes(run: MailRun): EditorNode[] {
  if (isTagRun(run)) return [{ type: 'mergeTag', attrs: { tag: run.tag, fb: run.fb } }]
  const marks = [
    ...(run.b ? [{ type: 'bold' }] : []),
    ...(run.i ? [{ type: 'italic' }] : []),
    ...(run.href ? [{ type: 'link', attrs: { href: run.href } }] : []),
  ]
  // Breaks go between the pieces, and empty pieces are left out, because ProseMirror allows no
  // empty text nodes. `'\n\na'` splits into `''`, `''` and `'a'`, which gives two breaks and one
  // text.
  return run.t
    .split('\n')
    .flatMap((text, index) => [
      ...(index > 0 ? [{ type: 'hardBreak' }] : []),
      ...(text ? [{ type: 'text', text, ...(marks.length > 0 && { marks }) }] : []),
    ])
}

const paragraphOf = (runs: MailRun[]): EditorNode => ({
  type: 'paragraph',
  content: runs.flatMap(runsToEditorNodes),
})

export const headingToEditorDoc = (runs: MailRun[]): EditorNode => ({
  type: 'doc',
  content: [paragraphOf(runs)],
})

/**
 * An empty list gets one empty paragraph, since the schema asks for at least one block and the
 * cursor needs a place.
 */
export const parasToEditorDoc = (paras: MailParagraph[]): EditorNode => ({
  type: 'doc',
  content: (paras.length > 0 ? paras : [[]]).map((paragraph) =>
    Array.isArray(paragraph)
      ? paragraphOf(paragraph)
      : {
          type: paragraph.list === 'number' ? 'orderedList' : 'bulletList',
          content: paragraph.items.map((runs) => ({ type: 'listItem', content: [paragraphOf(runs)] })),
        },
  ),
})

/**
 * A missing link, a null and an empty `href` all become `''`, so they give the same `markKey`.
 */
const hrefOf = ({ marks = [] }: EditorNode) =>
  (marks.find(({ type }) => type === 'link')?.attrs?.href as string | null) || ''

const hasMark = ({ marks = [] }: EditorNode, name: string) => marks.some(({ type }) => type === name)

/** Equal for text nodes with the same formatting. */
export const markKey = (node: EditorNode): string =>
  `${Number(hasMark(node, 'bold'))}${Number(hasMark(node, 'italic'))}${hrefOf(node)}`

/** Merges neighbouring texts with the same formatting into one run. */
export function editorNodesToRuns(nodes: EditorNode[]): MailRun[] {
  const runs: MailRun[] = []
  // The run that can still grow. It is the same object as the one in `runs`, so adding to its text
  // changes the result directly.
  let pending: { t: string } | undefined
  let pendingKey = ''

  function add(text: string, key: string, formatting: object) {
    if (pending && key === pendingKey) pending.t += text
    else {
      pending = { t: text, ...formatting }
      pendingKey = key
      runs.push(pending)
    }
  }

  for (const node of nodes) {
    if (node.type === 'mergeTag') {
      runs.push({ tag: String(node.attrs?.tag ?? ''), fb: String(node.attrs?.fb ?? '') })
      // Ends the run. Otherwise text after the tag would be added to the run before it and change
      // places with the tag.
      pending = undefined
    } else if (node.type === 'hardBreak') {
      // A break takes over the formatting of the text before it, so a bold `a` and a break become
      // one bold `'a\n'`. With no such text the key is `''`, which no text has, as `markKey`
      // returns at least `'00'`. Further breaks join this run, but the next text starts its own:
      // `'\n\n'`, then `'a'`.
      add('\n', pending ? pendingKey : '', {})
    } else if (node.text) {
      const href = hrefOf(node)
      add(node.text, markKey(node), {
        ...(hasMark(node, 'bold') && { b: true }),
        ...(hasMark(node, 'italic') && { i: true }),
        ...(href && { href }),
      })
    }
  }
  return runs
}

const runsOf = ({ content = [] }: EditorNode): MailRun[] => editorNodesToRuns(content)

/**
 * A stored item is one sequence of runs, so its paragraphs are joined by breaks: `a` and `b`
 * become `'a\nb'`.
 */
const itemRuns = ({ content: paragraphs = [] }: EditorNode): MailRun[] =>
  editorNodesToRuns(
    paragraphs.flatMap(({ content = [] }, index) => [
      ...(index > 0 ? [{ type: 'hardBreak' }] : []),
      ...content,
    ]),
  )

/**
 * Reads the first paragraph only, so a heading has to stay within one.
 */
export const editorDocToHeadingRuns = ({ content: [first] = [] }: EditorNode): MailRun[] =>
  first ? runsOf(first) : []

export const editorDocToParas = ({ content = [] }: EditorNode): MailParagraph[] =>
  content.map((node) =>
    node.type === 'bulletList' || node.type === 'orderedList'
      ? {
          list: node.type === 'orderedList' ? 'number' : 'bullet',
          items: (node.content ?? []).map(itemRuns),
        }
      : runsOf(node),
  )

/**
 * Merge tags count towards the number of runs, but not towards the length of the text.
 */
const fitsInParagraph = (runs: MailRun[]): boolean =>
  runs.length <= MAIL_LIMITS.runs &&
  runs.reduce((sum, run) => sum + (isTagRun(run) ? 0 : run.t.length), 0) <= MAIL_LIMITS.runText

/**
 * The text limit applies to each paragraph or list item by itself, not to their sum. A list counts
 * as one paragraph of the block, however many items it has.
 */
export const fitsInBlock = (paras: MailParagraph[]): boolean =>
  paras.length <= MAIL_LIMITS.paras &&
  paras.every((paragraph) =>
    Array.isArray(paragraph)
      ? fitsInParagraph(paragraph)
      : paragraph.items.length <= MAIL_LIMITS.listItems && paragraph.items.every(fitsInParagraph),
  )

export const normalizeHeadingDoc = (doc: EditorNode): MailRun[] =>
  normalizeMailRuns(editorDocToHeadingRuns(doc))
export const normalizeTextDoc = (doc: EditorNode): MailParagraph[] =>
  normalizeMailParas(editorDocToParas(doc))
