import { expect, test } from 'vitest'
import { diffMemoryText, formatMemoryText } from './memoryText.ts'

const buildFacts = (...texts: string[]) => texts.map((text, index) => ({ id: `m${index}`, text }))

function listChanges(...[items, edit]: Parameters<typeof diffMemoryText>) {
  const { deleted, added } = diffMemoryText(items, edit)
  return { deleted: deleted.map(({ id }) => id), added }
}

const LONG = 'word '.repeat(70).trim()

test.each([
  ['unchanged', buildFacts('a', 'b\nc', LONG), undefined, [], []],
  ['with a line changed', buildFacts('a', 'b', 'c'), 'a\n b! \n\nc', ['m1'], ['b!']],
  ['with one of two equal lines gone', buildFacts('a', 'b', 'a'), 'a\nb', ['m2'], []],
  ['with a line changed in one that has several', buildFacts('a', 'b\nc'), 'a\nb\nd', ['m1'], ['b', 'd']],
  [
    'with a line that is too long',
    [],
    `${LONG}\r\na`,
    [],
    ['word '.repeat(60).trim(), 'word '.repeat(10).trim(), 'a'],
  ],
  ['emptied', buildFacts('a', 'b'), ' \n', ['m1', 'm0'], []],
])('the text %s', (_what, items, after, deleted, added) => {
  const before = formatMemoryText(items)
  expect(listChanges(items, { before, after: after ?? before })).toEqual({ deleted, added })
})

test('changes that other members made meanwhile are kept', () => {
  const edit = { before: 'a\nb\nc', after: 'a\nc!' }
  const now = buildFacts('c', 'by a colleague', 'a')
  expect(listChanges(now, edit)).toEqual({ deleted: ['m0'], added: ['c!'] })
})

test('lines that an earlier attempt has saved are not added again', () => {
  const edit = { before: 'a\nb', after: 'a\nb!\nc' }
  expect(listChanges(buildFacts('a', 'b!'), edit)).toEqual({ deleted: [], added: ['c'] })
})

test('a change that exceeds the limit is refused, but a list that is already too long can be shortened', () => {
  const items = buildFacts(...Array.from({ length: 121 }, (_, index) => `line ${index}`))
  const before = formatMemoryText(items)
  expect(() => listChanges(items, { before, after: `${before}\nnew` })).toThrow('full')
  const after = before.replace('line 3\nline 4\n', 'line 34\n')
  expect(listChanges(items, { before, after })).toEqual({ deleted: ['m4', 'm3'], added: ['line 34'] })
})
