/*
 * Compares whole files from `buildCsv` character by character, so the byte order mark, the line
 * ends and the quoting are all fixed by these cases.
 */
import { expect, test } from 'vitest'
import { buildCsv } from './buildCsv.ts'

const BOM = '\uFEFF'

test('a file has a header line, even without records', () => {
  expect(buildCsv([])).toBe(`${BOM}\r\n`)
  expect(buildCsv([], ['name', 'email'])).toBe(`${BOM}name,email\r\n`)
  // The columns come from the first record alone; null and a missing key both give an empty cell.
  expect(buildCsv([{ name: 'Åsa', email: null }, { name: 'Bo' }])).toBe(`${BOM}name,email\r\nÅsa,\r\nBo,\r\n`)
})

test.each([
  ['Smith, Ida', '"Smith, Ida"', '"Smith, Ida"'],
  ['Ida "Idan" Ek', '"Ida ""Idan"" Ek"', '"Ida ""Idan"" Ek"'],
  ['Storgatan 1\nUmeå', '"Storgatan 1\nUmeå"', '"Storgatan 1\nUmeå"'],
  [['VIP', 'Summer'], 'VIP; Summer', 'VIP; Summer'],
  [new Date(Date.UTC(2024, 2, 5, 8)), '2024-03-05T08:00:00.000Z', '2024-03-05T08:00:00.000Z'],
  ['=1+1', '=1+1', "'=1+1"],
  ['+46 70', '+46 70', "'+46 70"],
  ['0701234567', '0701234567', "'0701234567"],
  ['0.5', '0.5', '0.5'],
  ['Ida;=40+2;', 'Ida;=40+2;', "Ida;'=40+2;"],
  [-5, '-5', "'-5"],
  [['@ida', 'VIP'], '@ida; VIP', "'@ida; VIP"],
  ['=SUM(A1,A2)', '"=SUM(A1,A2)"', `"'=SUM(A1,A2)"`],
])('%j', (value, cell, safeCell) => {
  expect(buildCsv([{ a: value }])).toBe(`${BOM}a\r\n${cell}\r\n`)
  // The apostrophe is added before the quoting, so it lands inside the quotes: `"'=SUM(A1,A2)"`.
  expect(buildCsv([{ a: value }], ['a'], { safe: true })).toBe(`${BOM}a\r\n${safeCell}\r\n`)
})
