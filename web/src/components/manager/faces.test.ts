import { expect, test } from 'vitest'
import { managerNameOf } from './faces.ts'

test("the agent's name has room beside other words, and leaves their direction alone", () => {
  expect(managerNameOf({ managerName: 'Bella '.repeat(500) })).toHaveLength(40)
  expect(managerNameOf({ managerName: ' \u202eBella ' })).toBe('Bella')
  expect(managerNameOf({ managerName: '\u200f' })).toBe('Ruvo')
})
