/*
 * Checks the conversion between stored runs and editor documents, and the limits of a block. The
 * documents pass through the real schemas on the way, so a converter that builds something a
 * schema forbids fails here.
 */
import { expect, test } from 'vitest'
import type { MailParagraph, MailRun } from '../../../../../../shared/mail/document/mailDocument.ts'
import { TEXT_SCHEMAS } from './mailTextSchema.ts'
import {
  type EditorNode,
  editorDocToHeadingRuns,
  editorDocToParas,
  fitsInBlock,
  headingToEditorDoc,
  parasToEditorDoc,
} from './textNodes.ts'

const tag = { tag: 'first_name', fb: 'there' }
const href = 'https://saga.se'

function loadIntoSchema(mode: 'heading' | 'text', doc: EditorNode): EditorNode {
  const node = TEXT_SCHEMAS[mode].nodeFromJSON(doc)
  // `nodeFromJSON` does not compare the content with the schema. `check` does, and throws if a
  // node holds something it may not.
  node.check()
  return node.toJSON()
}

const textAndBack = (paras: MailParagraph[]) =>
  editorDocToParas(loadIntoSchema('text', parasToEditorDoc(paras)))

// Each case has a name, the stored runs and the runs expected after the round trip. The last two
// differ where the editor form cannot tell two ways of storing the same text apart.
test.each<[string, MailRun[], MailRun[]]>([
  [
    'neighbouring texts with the same formatting become one run',
    [
      { t: 'Ny ', b: true },
      { t: 'frisyr', b: true },
    ],
    [{ t: 'Ny frisyr', b: true }],
  ],
  [
    'a line break belongs to the text before it',
    [{ t: 'a', i: true }, { t: '\nb' }],
    [{ t: 'a\n', i: true }, { t: 'b' }],
  ],
  ['a line break at the beginning is a run of its own', [{ t: '\n\na' }], [{ t: '\n\n' }, { t: 'a' }]],
  ['a line break after a merge tag is a run of its own', [tag, { t: '\na' }], [tag, { t: '\n' }, { t: 'a' }]],
  [
    'links to different URLs stay separate',
    [
      { t: 'a', href },
      { t: 'b', href: `${href}/b` },
    ],
    [
      { t: 'a', href },
      { t: 'b', href: `${href}/b` },
    ],
  ],
  ['an empty text is removed', [{ t: '' }, tag], [tag]],
])('%s', (_name, runs, expected) => {
  expect(textAndBack([runs])).toEqual([expected])
  // The same runs have to survive as a heading, including line breaks, which a heading may contain
  // if they were stored.
  expect(editorDocToHeadingRuns(loadIntoSchema('heading', headingToEditorDoc(runs)))).toEqual(expected)
})

test('lists and empty paragraphs stay as they are', () => {
  const paras: MailParagraph[] = [
    [],
    { list: 'number', items: [[{ t: 'a' }], []] },
    { list: 'bullet', items: [[tag]] },
  ]
  expect(textAndBack(paras)).toEqual(paras)
  // A document needs at least one block, so no paragraphs come back as one empty paragraph.
  expect(textAndBack([])).toEqual([[]])
})

// This document is written by hand, because `parasToEditorDoc` gives each item a single paragraph.
// On the way back, a line break joins the two.
test('a list item with two paragraphs keeps both', () => {
  const paragraph = (text: string) => ({ type: 'paragraph', content: [{ type: 'text', text }] })
  const item = { type: 'listItem', content: [paragraph('a'), paragraph('b')] }
  const doc = { type: 'doc', content: [{ type: 'bulletList', content: [item] }] }
  expect(editorDocToParas(loadIntoSchema('text', doc))).toEqual([
    { list: 'bullet', items: [[{ t: 'a\nb' }]] },
  ])
})

test('a text, a list or a number of paragraphs above its limit does not fit in a block', () => {
  const items = (count: number) => ({
    list: 'bullet' as const,
    items: Array.from({ length: count }, () => []),
  })
  const fits = (...paras: MailParagraph[]) => fitsInBlock(paras)
  // A merge tag adds nothing to the length, so 2000 letters and a tag fit. The second text has
  // 1999 + 2 = 2001 letters, which is too long even though they are spread over two runs.
  expect([
    fits([{ t: 'a'.repeat(2000) }, tag]),
    fits([{ t: 'a'.repeat(1999) }, { t: 'ab', b: true }]),
  ]).toEqual([true, false])
  expect([fits(items(20)), fits(items(21))]).toEqual([true, false])
  // Empty paragraphs count as well: 40 fit, 41 do not.
  expect([
    fits(...Array.from({ length: 40 }, () => [])),
    fits(...Array.from({ length: 41 }, () => [])),
  ]).toEqual([true, false])
})
