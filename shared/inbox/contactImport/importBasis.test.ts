/*
 * Checks how `readImportBasis` turns raw answers into cleaned ones, or into the name of the first
 * answer that is missing or invalid. The cases start from `complete`, which passes as it stands,
 * and replace single answers in it.
 */
import { expect, test } from 'vitest'
import { readImportBasis } from './importBasis.ts'

/**
 * In another order than `records`, because the result must follow the rows that were asked about.
 */
const askedRows = [
  { row: 7, email: 'ida@example.com' },
  { row: 2, email: 'ola@example.com' },
]
const records = [
  { row: 2, text: '  Signed our list at the fair ' },
  { row: 7, text: 'Form entry of 3 May' },
  { row: 9, text: 'Nobody asked about this row' },
]
/**
 * `howText` counts only if `how` is `other`, so this text must come back empty.
 */
const basis = { how: 'website_form', howText: 'typed before', lastEmailed: 'never' }
const LONG_TAG = 'b'.repeat(40)
const complete = {
  basis,
  attested: true,
  leaveOut: false,
  records,
  tags: [' VIP ', '', 'Spring', ` ${LONG_TAG} `],
}

test('complete answers are trimmed, without those to questions that were not asked', () => {
  expect(readImportBasis(complete, askedRows)).toEqual({
    basis: { how: 'website_form', howText: '', lastEmailed: 'never' },
    attested: true,
    leaveOut: false,
    records: [
      { row: 7, text: 'Form entry of 3 May' },
      { row: 2, text: 'Signed our list at the fair' },
    ],
    tags: ['VIP', 'Spring', LONG_TAG],
  })
  expect(readImportBasis({ ...complete, leaveOut: true }, askedRows)).toMatchObject({
    leaveOut: true,
    records: [],
  })
  expect(readImportBasis({ ...complete, leaveOut: true }, [])).toMatchObject({ leaveOut: false, records: [] })
})

/**
 * Spreads `basis` because the test replaces that object as a whole.
 */
const other = (howText: string) => ({ basis: { ...basis, how: 'other', howText } })

// " 123456789   " has nine characters after trimming, one too few. `records[0]` answers for row 2,
// so row 7 lacks an answer. Without the empty one, four tags are left, and three is the most.
test.each([
  ['how', { basis: { ...basis, how: '' } }],
  ['how', { basis: { ...basis, how: 'bought' } }],
  ['howText', other(' 123456789   ')],
  ['lastEmailed', { basis: { ...basis, lastEmailed: undefined } }],
  ['spot', { records: [] }],
  ['records', { records: [records[0]] }],
  ['records', { records: [records[0], { row: 7, text: '123456789  ' }] }],
  ['tags', { tags: ['a', 'b', '', 'c', 'd'] }],
  ['tagLength', { tags: ['a', 'b'.repeat(41)] }],
  ['attested', { attested: 'yes' }],
])('the first missing answer is %s with %o', (missing, answers) => {
  expect(readImportBasis({ ...complete, ...answers }, askedRows)).toBe(missing)
})

test('an explanation needs ten characters, and missing answers begin with the first question', () => {
  expect(readImportBasis({ ...complete, ...other(' 1234567890 ') }, askedRows)).toMatchObject({
    basis: { how: 'other', howText: '1234567890' },
  })
  expect(readImportBasis(undefined, askedRows)).toBe('how')
})
