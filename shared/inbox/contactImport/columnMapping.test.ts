/*
 * Checks how the columns of an imported file get their targets from headers, sample cells and
 * custom fields, and which finished mappings are refused. Mappings are lists with one target per
 * column, in column order, written as comma-separated text in the larger tables. Other tests cover
 * guessing the tool from the headers and a status from the file name.
 */
import { expect, test } from 'vitest'
import {
  autoMapColumns,
  checkMapping,
  detectSource,
  isSensitiveHeader,
  statusFromFileName,
} from './columnMapping.ts'

/**
 * Used both for the mapping and for recognizing the tool.
 */
const MAILCHIMP =
  'Email Address,First Name,Last Name,MEMBER_RATING,OPTIN_TIME,OPTIN_IP,CONFIRM_TIME,CONFIRM_IP'

// Only one column becomes the address, and a plain header beats a qualified one: "Work email
// address" loses to "Epost" but wins over "Second e-mail adress", which still serves when alone.
// Tags may come from several columns. "Newsletter consent date" is the opt-in only if no clearer
// column exists. "constructor" is there because each plain JavaScript object inherits a property
// of that name, which a careless lookup would find.
test.each([
  [MAILCHIMP, 'email,first_name,last_name,ignore,signup_at,signup_ip,optin_at,optin_ip'],
  ['Email,E-mail', 'email,ignore'],
  ['Work email address,Epost', 'ignore,email'],
  ['Work email address,Second e-mail adress', 'email,ignore'],
  ['Second e-mail adress', 'email'],
  ['E-postadress,Fornamn,Födelsedag,Taggar,Groups', 'email,first_name,birthday,tags,tags'],
  ['E-post,Född,Medlem sedan', 'email,birthday,signup_at'],
  ['Correo,Nome,Sobrenome,Móvil', 'email,first_name,last_name,phone'],
  ['E-post,Kund,Nyhetsbrev,Avregistrerad', 'email,name,status,blocklist'],
  ['Email,Unsubscribed on,Unsubscribe link,Cancelled', 'email,blocklist,ignore,ignore'],
  ['Customer e-mail,Mail', 'ignore,email'],
  ['Email,Signed up on', 'email,signup_at'],
  ['E-Mail,Anmeldedatum', 'email,signup_at'],
  ['E-mail,Date d’inscription', 'email,signup_at'],
  ['Email,Newsletter consent date,Date of opt-in', 'email,ignore,optin_at'],
  ['Email,Newsletter consent date', 'email,optin_at'],
  ['Email,Password,Personnummer,Business name,constructor,', 'email,ignore,ignore,ignore,ignore,ignore'],
])('maps the columns %j to %j', (headers, mapping) => {
  expect(autoMapColumns(headers.split(',')).join()).toBe(mapping)
})

// A column Subscribed may hold dates or answers, so its cells decide. With dates in two of three
// filled cells, or one of two, it is the opt-in date. With one date beside a "yes" and a "no", or
// with no filled cells, it stays a status.
test.each([
  [['2024-03-05', '', 'yes', '2024-03-06'], 'optin_at'],
  [['2024-03-05', 'yes'], 'optin_at'],
  [['2024-03-05', 'yes', 'no'], 'status'],
  [['', ''], 'status'],
])('maps a column Subscribed with the cells %j to %s', (cells, target) => {
  const rows = cells.map((cell) => ['ida@salong.se', cell])
  expect(autoMapColumns(['Email', 'Subscribed'], [], rows)).toEqual(['email', target])
  // Beside dates, this column may say "Nej", which is no consent.
  expect(autoMapColumns(['Email', 'Nyhetsbrev'], [], rows)).toEqual(['email', 'status'])
})

// The custom field has the same label as the header, yet dates in the cells take precedence over
// it. With "yes" in the cell, the field gets the column.
test('a column Signed up is the date of the sign-up only if it holds dates', () => {
  const guess = (cell: string) =>
    autoMapColumns(['Email', 'Signed up'], [{ key: 'course', label: 'Signed up' }], [['ida@salong.se', cell]])
  expect(guess('2025-03-05')).toEqual(['email', 'signup_at'])
  expect(guess('yes')).toEqual(['email', 'field:course'])
})

test('without a matching header, the column with the most addresses becomes the address', () => {
  // Always 12 cells, of which the last two are empty: first the addresses, then plain names up to
  // the tenth.
  const cells = (addresses: number) =>
    Array.from({ length: 12 }, (_, n) => (n < addresses ? 'Ida <ida@salong.se>' : n < 10 ? 'Ida' : ''))
  const guess = (addresses: number) =>
    autoMapColumns(
      ['A', 'B'],
      [],
      cells(addresses).map((cell) => ['x', cell]),
    )
  // 6 addresses among 10 filled cells are enough, but 5 are not. The two empty cells can't count,
  // since 6 of 12 would be just half, like the refused 5 of 10.
  expect(guess(6)).toEqual(['ignore', 'email'])
  expect(guess(5)).toEqual(['ignore', 'ignore'])
  // All columns tie here. The one with the sensitive header is passed over, and the first of the
  // others wins.
  const same = [['ida@salong.se', 'ida@salong.se', 'ida@salong.se']]
  expect(autoMapColumns(['Password', 'A', 'B'], [], same)).toEqual(['ignore', 'email', 'ignore'])
})

test('without headers, the cells tell which columns hold names, addresses and phone numbers', () => {
  const cells = ['Ida Ek', 'ida@salong.se', '070-111 22 33']
  expect(autoMapColumns(['', '', ''], [], [cells])).toEqual(['name', 'email', 'phone'])
})

// Case and punctuation don't matter, and the second column for the same field is ignored. "Ring
// me" finds no target because its field uses the built-in key `phone`. "Hair" goes to the field
// with that label, not to the one with the key `hair`. The two different Cyrillic words must not
// match each other.
test('maps a column to the custom contact field of the same name', () => {
  const fields = [
    { key: 'vip_level', label: 'VIP level' },
    { key: 'phone', label: 'Ring me' },
    { key: 'hair', label: 'Цвет' },
    { key: 'hair_2', label: 'Hair' },
  ]
  const headers = ['Email', 'vip level', 'VIP-level', 'Ring me', 'Hair', 'Волосы']
  expect(autoMapColumns(headers, fields)).toEqual([
    'email',
    'field:vip_level',
    'ignore',
    'ignore',
    'field:hair_2',
    'ignore',
  ])
})

// The last two entries differ only in "Created at", without which the tool stays unknown.
test.each([
  [MAILCHIMP, 'mailchimp'],
  ['Accepts Email Marketing', 'shopify'],
  ['Email,Email disabled,Created at', 'substack'],
  ['Email,Status,Tier,Created at', 'beehiiv'],
  ['Email,Status,Tier', null],
])('the headers %j come from %s', (headers, tool) => {
  expect(detectSource(headers.split(','))).toBe(tool)
})

// Null means that the mapping is accepted. Tags, new fields, statuses and unused columns may
// repeat, but the address, a name or a custom field may not. The number in `target:1` is the
// column index, starting at 0.
test.each([
  ['email,first_name,tags,tags,new,new,status,status,,ignore', null],
  ['email,email', 'two_email'],
  ['email,first_name,first_name', 'twice:first_name'],
  ['email,field:vip,field:vip', 'twice:field:vip'],
  ['email,field:VIP', 'target:1'],
  ['email,shoe_size', 'target:1'],
  ['ignore,,tags', 'no_email'],
])('the mapping %j: %s', (mapping, problem) => {
  expect(checkMapping([], mapping.split(','))).toBe(problem)
})

// A sensitive column is fine as long as it is ignored. "Business name" at index 1 therefore
// passes, and the problem reported is index 2, which was to become a new field.
test('refuses columns with sensitive headers', () => {
  const headers = ['Email', 'Business name', 'Lösenord']
  expect(headers.map(isSensitiveHeader)).toEqual([false, true, true])
  expect(checkMapping(headers, ['email', 'ignore', 'new'])).toBe('sensitive:2')
})

// "subscribed" is also part of the first and third names, so those longer words have to be told
// apart from it. A file of subscribed members gives null, not a status.
test.each([
  ['Unsubscribed_members.csv', 'unsubscribed'],
  ['cleaned_members_2026.csv', 'bounced'],
  ['non-subscribed.csv', 'pending'],
  ['subscribed_members.csv', null],
])('the file name %s means %s', (name, status) => {
  expect(statusFromFileName(name)).toBe(status)
})

test('missing arguments count as a file without columns', () => {
  expect([autoMapColumns(), detectSource(), checkMapping(), statusFromFileName(undefined)]).toEqual([
    [],
    null,
    'no_email',
    null,
  ])
})
