/*
 * Feeds single rows to `readRow` through `read`, which lets a case list its columns as target,
 * header and cell. The cases cover how cells are cleaned and cut, which status a cell gives under
 * its header, and how columns with the same target combine.
 */
import { expect, test } from 'vitest'
import { readRow } from './importRow.ts'

const NOW = Date.UTC(2026, 5, 1)

/**
 * A column without a cell adds nothing to the row, so only the last columns may lack one.
 * Otherwise, later cells would move to the wrong column.
 */
const read = (...columns: [target: string, header: string, cell?: string][]) =>
  readRow(
    columns.flatMap(([, , cell]) => cell ?? []),
    columns.map(([target]) => target),
    { headers: columns.map(([, header]) => header), now: NOW },
  )

test('reads each cell into the target of its column', () => {
  const row = read(
    ['email', '', ' Ida <ida@salong.se> '],
    ['', '', 'x'],
    ['ignore', '', 'x'],
    ['phone', '', "'+46 70 12 34"],
    ['first_name', '', "'=1+1"],
    ['last_name', '', 'a'.repeat(201)],
    ['new', '', "'-5"],
    ['field:vip', '', 'a'.repeat(501)],
    ['field:hair', '', ' '],
    ['birthday', ''],
  )
  // The keys of `custom` are column indexes. Column 8 is blank and gets no entry.
  expect(row).toEqual({
    rawEmail: 'Ida <ida@salong.se>',
    first_name: "'=1+1",
    last_name: 'a'.repeat(200),
    name: '',
    birthday: '',
    phone: '+46 70 12 34',
    tags: [],
    status: null,
    optinAt: null,
    signupAt: null,
    optinIp: null,
    signupIp: null,
    custom: { 6: '-5', 7: 'a'.repeat(500) },
  })
})

test.each<[string, string, string, string | null]>([
  ['status', 'Status', 'Active', 'subscribed'],
  ['status', 'Status', '', 'unknown'],
  ['blocklist', 'Unsubscribed at', '2024-03-05', 'unsubscribed'],
  ['blocklist', 'Do not e-mail', 'x', 'unsubscribed'],
  ['blocklist', 'Abgemeldet', 'Ja', 'unsubscribed'],
  ['blocklist', 'Bounced', 'yes', 'bounced'],
  ['blocklist', 'Bounced', 'no', null],
])('a %s column headed %j with %j gives %s', (target, header, cell, status) => {
  expect(read([target, header, cell]).status).toBe(status)
})

// 18 letters, "1" and "2" make 20 tags: "b" is a repeat, and "3" and "4" no longer fit. "soon" and
// "home" leave the values of the other columns alone.
test('combines several columns with the same target', () => {
  const row = read(
    ['status', 'Status', 'active'],
    ['blocklist', 'Opt-out', 'true'],
    ['tags', 'Tags', [...'abcdefghijklmnopqr'].join()],
    ['tags', 'Groups', 'b,1,2,3,4'],
    ['signup_at', 'Created', '2024-03-05'],
    ['signup_at', 'Added', 'soon'],
    ['signup_at', 'Joined', '2023-03-05'],
    ['signup_ip', 'IP', '10.0.0.1'],
    ['signup_ip', 'IP 2', 'home'],
  )
  expect(row).toMatchObject({
    status: 'unsubscribed',
    tags: [...'abcdefghijklmnopqr12'],
    signupAt: Date.UTC(2023, 2, 5),
    signupIp: '10.0.0.1',
  })
})
