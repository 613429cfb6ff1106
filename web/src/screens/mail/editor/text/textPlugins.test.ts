/*
 * Inserts text into a heading with the real editor plugins and checks which parts become merge
 * tags. It needs no view, because `state.apply` already runs the plugins' transaction hooks.
 */
import { EditorState } from 'prosemirror-state'
import { expect, test } from 'vitest'
import { TEXT_SCHEMAS } from './mailTextSchema.ts'
import { type EditorNode, editorDocToHeadingRuns } from './textNodes.ts'
import { mailEditorExtensions } from './textPlugins.ts'

const EVENTS = { onLeave() {}, onFull() {}, isMergeTag: (key: string) => key === 'first_name' }

/**
 * A string yields its letters one at a time, an array its single text as a whole, so one function
 * covers typing and pasting.
 */
function insertPieces(pieces: Iterable<string>) {
  const schema = TEXT_SCHEMAS.heading
  let state = EditorState.create({ schema, plugins: mailEditorExtensions(schema, 'heading', '', EVENTS) })
  for (const piece of pieces) state = state.apply(state.tr.insertText(piece))
  return editorDocToHeadingRuns(state.doc.toJSON() as EditorNode)
}

/**
 * The fallback of 61 letters is over the limit, so the text stays as it is.
 */
const LONG = `{{first_name|${'a'.repeat(61)}}}`

test.each([
  ['Hi {{first_name|there}}, news', [{ t: 'Hi ' }, { tag: 'first_name', fb: 'there' }, { t: ', news' }]],
  [
    '{{First_name}} and {{ first_name | you }}',
    [{ tag: 'first_name', fb: '' }, { t: ' and ' }, { tag: 'first_name', fb: 'you' }],
  ],
  ['Hi {{ there, {{hair|x}} {{first_name', [{ t: 'Hi {{ there, {{hair|x}} {{first_name' }]],
  [LONG, [{ t: LONG }]],
])('%s, typed letter by letter or pasted', (text, runs) => {
  expect([insertPieces(text), insertPieces([text])]).toEqual([runs, runs])
})
