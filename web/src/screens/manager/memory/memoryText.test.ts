import { expect, test } from 'vitest'
import { diffMemoryText, formatMemoryText } from './memoryText.ts'

const memory = (...texts: string[]) => texts.map((text, index) => ({ id: `m${index}`, text }))

/** The changes, with ids instead of the deleted facts. */
function changesOf(...[items, edit]: Parameters<typeof diffMemoryText>) {
  const { forgotten, added } = diffMemoryText(items, edit)
  return { forgotten: forgotten.map(({ id }) => id), added }
}

const LONG = 'word '.repeat(70).trim()

test.each([
  ['unchanged', memory('a', 'b\nc', LONG), undefined, [], []],
  ['with a line changed', memory('a', 'b', 'c'), 'a\n b! \n\nc', ['m1'], ['b!']],
  ['with one of two equal lines gone', memory('a', 'b', 'a'), 'a\nb', ['m2'], []],
  ['with a line changed in one that has several', memory('a', 'b\nc'), 'a\nb\nd', ['m1'], ['b', 'd']],
  [
    'with a line that is too long',
    [],
    `${LONG}\r\na`,
    [],
    ['word '.repeat(60).trim(), 'word '.repeat(10).trim(), 'a'],
  ],
  ['emptied', memory('a', 'b'), ' \n', ['m1', 'm0'], []],
])('the text %s', (_what, items, after, forgotten, added) => {
  const before = formatMemoryText(items)
  expect(changesOf(items, { before, after: after ?? before })).toEqual({ forgotten, added })
})

test('changes that other members made meanwhile are kept', () => {
  const edit = { before: 'a\nb\nc', after: 'a\nc!' }
  const now = memory('c', 'by a colleague', 'a')
  expect(changesOf(now, edit)).toEqual({ forgotten: ['m0'], added: ['c!'] })
})

test('lines that an earlier attempt has saved are not added again', () => {
  const edit = { before: 'a\nb', after: 'a\nb!\nc' }
  expect(changesOf(memory('a', 'b!'), edit)).toEqual({ forgotten: [], added: ['c'] })
})

test('a change that exceeds the limit is refused, but a list that is already too long can be shortened', () => {
  const items = memory(...Array.from({ length: 121 }, (_, index) => `line ${index}`))
  const before = formatMemoryText(items)
  expect(() => changesOf(items, { before, after: `${before}\nnew` })).toThrow('full')
  const after = before.replace('line 3\nline 4\n', 'line 34\n')
  expect(changesOf(items, { before, after })).toEqual({ forgotten: ['m4', 'm3'], added: ['line 34'] })
})
