/*
 * Checks that two words give their first letters, a single word its first two characters, and a
 * text without either a question mark.
 */
import { expect, test } from 'vitest'
import { initialsOf } from './initialsOf.ts'

test.each([
  ['elin.berg@salong.se', 'EB'],
  ['Åsa  Maria Lind', 'ÅM'],
  ['kim', 'KI'],
  ['.kim_', 'KI'],
  ['🌸ros', '🌸R'],
  ['@', '?'],
  ['', '?'],
])('the initials of "%s" are %s', (text, initials) => {
  expect(initialsOf(text)).toBe(initials)
})
