/*
 * Pins down how single values are cleaned before they enter an e-mail: text, lines, whole numbers
 * and link addresses. Unusable input gives an empty string or the fallback number instead of an
 * error.
 */
import { expect, test } from 'vitest'
import { clampMailInt, cleanMailLine, cleanMailText, sanitizeMailHref } from './mailValues.ts'

// In the third row, removing the control character must not join the two emoji halves around it
// into an emoji.
test.each([
  ['\u{7}a\u{0}  b\r\n\tc\u{b}\u{7f}', 'a  b\r\n\tc', 'a b c'],
  ['Nice 😀', 'Nice 😀', 'Nice 😀'],
  ['\ud83d half \ude00 \ud83d\u{0}\ude00', ' half  ', 'half'],
  [1e21, '1e+21', '1e+21'],
  [Number.NaN, '', ''],
  [true, '', ''],
  [['a'], '', ''],
])('%j is the text %j and the line %j', (value, text, line) => {
  expect([cleanMailText(value, 20), cleanMailLine(value, 20)]).toEqual([text, line])
})

test('a shortened text has no half emoji, and respects the limit', () => {
  expect(cleanMailText('ab😀', 3)).toBe('ab')
  expect(cleanMailLine('ab😀', 3)).toBe('ab')
  // Blanks are collapsed and trimmed before the final cut, so the cut can leave a blank at the
  // end.
  expect(cleanMailLine('one  two', 4)).toBe('one ')
  // The text is first cut to twice the limit. Only the 300 blanks are left then, and "word" is gone.
  expect(cleanMailLine(`${' '.repeat(300)}word`, 150)).toBe('')
})

// Null and blank text convert to 0, but infinity gives the fallback 8 rather than the maximum 24.
test.each([
  [' 12 ', 12],
  ['0x10', 16],
  [2.5, 3],
  [-3, 0],
  [99, 24],
  [null, 0],
  ['', 0],
  [true, 1],
  [undefined, 8],
  ['12px', 8],
  [Number.POSITIVE_INFINITY, 8],
  [[12], 8],
])('%j is the number %d', (value, number) => {
  expect(clampMailInt(value, 0, 24, 8)).toBe(number)
})

test.each([
  [' https://cafe.example/a?b=c ', 'https://cafe.example/a?b=c'],
  ['HTTP://cafe.example', 'HTTP://cafe.example'],
  ['MailTo:hej@cafe.example', 'MailTo:hej@cafe.example'],
  ['https://', ''],
  ['mailto: hej@cafe.example', ''],
  ['https://cafe.example/two words', ''],
  ['cafe.example', ''],
  ['//cafe.example', ''],
  ['javascript:alert(1)//https://cafe.example', ''],
  ['java\u{0}script:alert(1)', ''],
  ['data:text/html,hej', ''],
])('%j leads to %j', (value, href) => {
  expect(sanitizeMailHref(value)).toBe(href)
})
