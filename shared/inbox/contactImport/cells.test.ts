/*
 * Checks how single cells of an imported file become dates, tags, addresses, phone numbers,
 * birthdays and typed field values. The tables pair a raw cell with the exact result, and many
 * entries sit right at a limit, so a small change to a pattern or a length shows up here. Dates
 * for consent are parsed against a fixed `NOW`, which keeps the limit on future dates stable.
 */
import { expect, test } from 'vitest'
import {
  emailCell,
  importBirthday,
  importDay,
  importPhone,
  isIpAddress,
  parseImportDate,
  splitTags,
  typedFieldValue,
} from './cells.ts'

/**
 * Midnight UTC on 1 June 2026, because months count from 0. The latest accepted moment is one day
 * later, 2 June at 00:00, and 00:01 that day is refused below.
 */
const NOW = Date.UTC(2026, 5, 1)

test.each([
  ['2024-03-05T10:00:00+02:00', '2024-03-05T08:00'],
  ['2024-3-5 7:05:09.123456 UTC', '2024-03-05T07:05:09'],
  ['2024-03-05 23:30 -0230', '2024-03-06T02:00'],
  ["'2024-03-05", '2024-03-05T00:00'],
  [' 1709632800 ', '2024-03-05T10:00'],
  ['1709632800000', '2024-03-05T10:00'],
  ['03/04/2024', '2024-03-04T00:00'],
  ['13/04/2024', '2024-04-13T00:00'],
  ['03.04.2024', '2024-04-03T00:00'],
  ['3-4-2024, 14:30', '2024-03-04T14:30'],
  ['5/6/2024 12:30 am', '2024-05-06T00:30'],
  ['5/6/2024 12:30PM', '2024-05-06T12:30'],
  ['5/6/2024 1:30 pm', '2024-05-06T13:30'],
  ['1990-01-01', '1990-01-01T00:00'],
  ['2026-06-02', '2026-06-02T00:00'],
])('parses %j as %s', (cell, moment) => {
  // The added Z makes the expected moment UTC, so the result doesn't depend on the time zone of
  // the machine.
  expect(parseImportDate(cell, NOW)).toBe(Date.parse(`${moment}Z`))
})

// Some entries fail for a hidden reason. "24:00" would roll over to the next day, which the day
// check catches. `Date.UTC` would turn year 95 into 1995, within the limits, so the calendar check
// has to refuse it. The last entry has 41 characters, one over the limit.
test.each([
  '',
  'yesterday',
  '2023-02-29',
  '2024-13-01',
  '13.13.2024',
  '31/04/2024',
  '3/4-2024',
  '5/6/2024 24:00',
  '1989-12-31',
  '0095-01-01',
  '2026-06-02 00:01',
  '170963280',
  `2024-03-05${' '.repeat(30)}.`,
])('%j is no date', (cell) => {
  expect(parseImportDate(cell, NOW)).toBeNull()
})

test('importDay returns the day in UTC', () => {
  expect(importDay('2024-03-05 23:30 -02:00')).toBe('2024-03-06')
  expect(importDay('soon')).toBeNull()
})

// Duplicates are compared with case, so "VIP" and "vip" both stay. Names are cut to 40 characters
// and the list to 20 tags.
test.each([
  ['VIP, Summer; vip|VIP,,', ['VIP', 'Summer', 'vip']],
  [' " New " , ""', ['New']],
  ['a'.repeat(50), ['a'.repeat(40)]],
  [[...'abcdefghijklmnopqrstuvwxyz'].join(), [...'abcdefghijklmnopqrst']],
  // A slow regular expression would hang on this many quotation marks.
  [`x${'"'.repeat(400_000)}x`, [`x${'"'.repeat(39)}`]],
])('the tags in %j', (cell, tags) => {
  expect(splitTags(cell)).toEqual(tags)
})

test.each([
  ['Ida <ida@salong.se> ', 'ida@salong.se'],
  ['MailTo: ida@salong.se', 'ida@salong.se'],
  ['< mailto:ida@salong.se >', 'ida@salong.se'],
  ['<ida@salong.se> Ida', '<ida@salong.se> Ida'],
  ['<>', '<>'],
])('the address in %j', (cell, address) => {
  expect(emailCell(cell)).toBe(address)
})

// An address with a colon is checked only for its characters and a length of 2 to 39, so 40 colons
// fail by one.
test.each([
  ['192.168.0.255', true],
  [' 2001:DB8::1 ', true],
  ['192.168.0.256', false],
  ['1.2.3', false],
  ['abcd', false],
  [':'.repeat(40), false],
])('%j is an IP address: %s', (cell, isAddress) => {
  expect(isIpAddress(cell)).toBe(isAddress)
})

// A number has 5 to 31 characters: "1234" is one too short and the last entry one too long.
test.each([
  [' +46 (0)70-123.45 ', '+46 (0)70-123.45'],
  ['12345', '12345'],
  ['(51) 98888-7777', '(51) 98888-7777'],
  ['1234', null],
  ['192.168.0.1', null],
  ['070 call me', null],
  [`+${'1'.repeat(31)}`, null],
])('the phone number in %j', (cell, phone) => {
  expect(importPhone(cell)).toBe(phone)
})

test.each([
  ['1985-07-09T00:00:00', null, '1985-07-09'],
  ['7/9', 'mailchimp', '07-09'],
  ['7/9', null, '09-07'],
  ['31/12', 'mailchimp', '12-31'],
  ['', null, null],
])('the birthday in %j of %s', (cell, platform, birthday) => {
  expect(importBirthday(cell, platform)).toBe(birthday)
})

// A comma before the final digits is a decimal sign, so "1,000" is 1. In "1,000,000" only the last
// comma is replaced, which leaves no valid number.
test.each([
  ['number', '12,5', 12.5],
  ['number', '1 000', 1000],
  ['number', '1,000', 1],
  ['number', '1,000,000', undefined],
  ['number', 'abc', undefined],
  ['date', '2024-03-05 23:30 -02:00', '2024-03-06'],
  ['date', '31/12/2099', '2099-12-31'],
  ['date', "'1985-06-01", '1985-06-01'],
  ['date', 'soon', undefined],
  ['boolean', 'X', true],
  ['boolean', 'ja', true],
  ['boolean', '0', false],
  ['boolean', 'maybe', undefined],
  ['text', ' Short hair ', 'Short hair'],
  ['text', 'a'.repeat(501), 'a'.repeat(500)],
  ['text', ' ', undefined],
] as const)('as a %s, %j is %j', (type, cell, value) => {
  expect(typedFieldValue(type, cell)).toBe(value)
})
