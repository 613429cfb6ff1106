/*
 * Checks how an edited text is turned into facts to delete and to add.
 */
import { expect, test } from 'vitest'
import { diffMemoryText, formatMemoryText } from './memoryText.ts'

/**
 * This has 350 characters. The expected cut at 300 ends in a space, so trimming has to happen
 * before cutting.
 */
const LONG = 'word '.repeat(70)

// A row holds its name, the stored texts, the edited text, the ids to delete and the texts to add.
test.each([
  ['unchanged', ['a', 'b', 'a'], 'a\nb\na', [], []],
  ['with a line changed', ['a', 'b', 'c'], 'a\r\n b! \n\nc', ['m1'], ['b!']],
  ['with one of two equal lines gone', ['a', 'b', 'a'], 'a\nb', ['m2'], []],
  ['with a fact that has two lines', ['a', 'b\nc'], 'a\nb\nc', ['m1'], ['b', 'c']],
  ['with a line that is too long', [], LONG, [], [LONG.slice(0, 300)]],
  ['emptied', ['a', 'b'], ' \n', ['m0', 'm1'], []],
])('the text %s', (_what, texts, edited, deletedIds, added) => {
  const items = texts.map((text, index) => ({ id: `m${index}`, text }))
  expect(diffMemoryText(items, edited)).toEqual({ deletedIds, added })
})

test('at most 120 lines are kept', () => {
  const items = Array.from({ length: 120 }, (_, index) => ({ id: `m${index}`, text: `line ${index}` }))
  const edited = `new\n${formatMemoryText(items)}`
  expect(diffMemoryText(items, edited)).toEqual({ deletedIds: ['m119'], added: ['new'] })
})
