/*
 * Tests which problem is found from a file's size alone, and which from its first bytes together
 * with the parsed text. The limits are tried at the last accepted value and one step beyond.
 */
import { expect, test } from 'vitest'
import { findFileProblem, findSizeProblem } from './findFileProblem.ts'
import { decodeText, IMPORT_LIMITS, parseCsv } from './parseCsv.ts'

test('refuses empty files and files above the size limit', () => {
  const { maxBytes } = IMPORT_LIMITS
  expect([0, 1, maxBytes, maxBytes + 1].map(findSizeProblem)).toEqual([
    'empty',
    undefined,
    undefined,
    'tooBig',
  ])
})

const rows = (count: number) => `email\n${'a\n'.repeat(count)}`

// 100 commas make 101 columns. With an open quote as well, `unclosed` is expected, because it is
// checked before the width.
test.each([
  ['nothing', '', 'empty'],
  ['no rows', 'email\n\n,,', 'empty'],
  ['a stray null character', 'email,note\nida@mejl.se,a\0b', undefined],
  ['the maximum number of rows', rows(IMPORT_LIMITS.maxRows), undefined],
  ['one row too many', rows(IMPORT_LIMITS.maxRows + 1), 'tooMany'],
  ['one column too many', `${','.repeat(100)}\na`, 'tooWide'],
  ['one column too many and an open quote', `${','.repeat(100)}\n"a`, 'unclosed'],
])('a file with %s', (_, text, problem) => {
  expect(findFileProblem(new TextEncoder().encode(text), parseCsv(text))).toBe(problem)
})

test.each([
  ['a spreadsheet', [0x50, 0x4b, 3, 4, 0x14, 0, 0x22]],
  ['an older spreadsheet', [0xd0, 0xcf, 0x11, 0xe0, 0xa1, 0xb1]],
  ['a PDF', [0x25, 0x50, 0x44, 0x46, 0x2d]],
  ['a screenshot', [0x89, 0x50, 0x4e, 0x47]],
  ['a photo', [0xff, 0xd8, 0xff, 0xe1]],
])('%s is no contact file, whatever it is called', (_, beginning) => {
  // Built from raw bytes, since `TextEncoder` would turn a character such as `\xd0` into two bytes
  // and the signature would no longer match.
  const bytes = new Uint8Array(beginning)
  expect(findFileProblem(bytes, parseCsv(decodeText(bytes)))).toBe('notCsv')
})
