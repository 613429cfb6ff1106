/*
 * Feeds raw values to the name cleaner; in the last row, the final trim removes the space that the
 * cut leaves.
 */
import { expect, test } from 'vitest'
import { cleanBusinessName } from './businessName.ts'

test.each([
  [undefined, ''],
  [42, ''],
  [{}, ''],
  ['\u{0} \n\u{7f}', ''],
  ['Saga\nand\t Co  ', 'Saga and Co'],
  ['{{Saga}}', 'Saga'],
  ['Café [Nord] 💇', 'Café (Nord) 💇'],
  ['Saga\u{e000}Salong', 'Saga Salong'],
  [`${'a'.repeat(99)} ${'b'.repeat(20)}`, 'a'.repeat(99)],
])('%j is written as %j', (name, clean) => {
  expect(cleanBusinessName(name)).toBe(clean)
})
