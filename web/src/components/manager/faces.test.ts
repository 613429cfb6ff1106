/*
 * Checks the cleaning of the agent's name, which becomes the default name if it held only marks.
 */
import { expect, test } from 'vitest'
import { managerNameOf } from './faces.ts'

test("the agent's name is shortened, and text direction marks are removed", () => {
  expect(managerNameOf({ managerName: 'Bella '.repeat(500) })).toHaveLength(40)
  expect(managerNameOf({ managerName: ' \u202eBella ' })).toBe('Bella')
  expect(managerNameOf({ managerName: '\u200f' })).toBe('Ruvo')
})
