/*
 * Checks how the rows of an imported list become contacts, and who among them may get e-mails.
 * `build` takes the mapping as one string and passes the rest to `buildImport`, so a test shows
 * only the columns and options it is about. The tests then compare the rows, which keep their
 * order even when skipped, and the counts. `NOW` is fixed because the age of a sign-up affects
 * consent.
 */
import { describe, expect, test } from 'vitest'
import { buildImport, type ImportSource } from './buildImport.ts'

/**
 * Months count from 0 in `Date.UTC`, so this is the first of June.
 */
const NOW = Date.UTC(2026, 5, 1)
const RECENT = '2026-01-15'
/**
 * The same day as `RECENT`, at midnight UTC, which is how a date without a time is read.
 */
const SIGNED_UP = Date.UTC(2026, 0, 15)

/**
 * The names between the commas are the targets of the columns, in the order of the cells in each
 * row.
 */
const build = (mapping: string, rows: string[][], source: Partial<ImportSource> = {}) =>
  buildImport({ now: NOW, mapping: mapping.split(','), rows, ...source })

test('reads all cells of a row', () => {
  const { rows, counts } = build(
    'email,name,phone,birthday,tags,signup_at,signup_ip,new,new,new,field:size,new',
    [
      [
        'Ida <Ida+klipp@Gmail.com>',
        'Ida  Maria Svensson',
        '070-123 45',
        '7/9',
        'VIP,Ny',
        RECENT,
        '10.0.0.1',
        'Kort',
        'x',
        'x',
        'big',
        '3,5',
      ],
    ],
    {
      fields: new Map([
        [7, { key: 'hair', type: 'text' }],
        [8, { key: 'first_name', type: 'text' }],
        [10, { key: 'size', type: 'number' }],
        [11, { key: 'size', type: 'number' }],
      ]),
      fileName: `${'a'.repeat(120)}.csv`,
      platform: 'mailchimp',
      how: 'website_form',
    },
  )
  // The address keeps its '+klipp' while `box` drops it. '7/9' is read with the month first. The
  // custom field for `first_name` has 'x' but doesn't replace the name from the full name. The
  // column without a field is left out, 'big' is no number, and '3,5' is read with a decimal
  // comma. `i` counts from 0 and `row` from 1.
  expect(rows).toEqual([
    {
      i: 0,
      email: 'ida+klipp@gmail.com',
      skip: null,
      box: 'ida@gmail.com',
      status: 'subscribed',
      consent: 'confirmed',
      why: null,
      hasTime: true,
      fields: {
        first_name: 'Ida',
        last_name: 'Maria Svensson',
        phone: '070-123 45',
        birthday: '07-09',
        hair: 'Kort',
        size: 3.5,
      },
      tags: ['VIP', 'Ny'],
      name: 'Ida Maria Svensson',
      evidence: {
        from: 'csv',
        file: 'a'.repeat(120),
        platform: 'mailchimp',
        fileStatus: 'subscribed',
        how: 'website_form',
        row: 1,
        signupAt: SIGNED_UP,
        signupIp: '10.0.0.1',
        optinAt: null,
        optinIp: null,
        spotChecked: null,
      },
      joinedAt: SIGNED_UP,
      confirmedAt: SIGNED_UP,
    },
  ])
  expect(counts).toMatchObject({ total: 1, valid: 1, subscribed: 1, withTime: 1 })
})

test('a full name is used only without a first or last name', () => {
  // The first row has a first name, so 'Svensson' isn't taken from the full name to fill the gap.
  // Only the third row, with neither name, uses it.
  const { rows } = build('email,first_name,last_name,name', [
    ['a@a.se', 'Ida', '', 'Ida Svensson'],
    ['b@a.se', '', 'Svensson', 'Ida Svensson'],
    ['c@a.se', '', '', 'Ida'],
    ['d@a.se', '', '', ''],
  ])
  // A skipped row would give false here and fail the comparison, so this also checks that all four
  // rows are kept.
  expect(rows.map((row) => row.skip === null && [row.name, row.fields])).toEqual([
    ['Ida', { first_name: 'Ida' }],
    ['Svensson', { last_name: 'Svensson' }],
    ['Ida', { first_name: 'Ida' }],
    [null, {}],
  ])
})

test('skips rows without an address, or with one that occurred before', () => {
  const { rows, counts } = build('email,status', [
    ['', 'active'],
    ['ida@', 'active'],
    ['ida@salong.se', 'active'],
    ['IDA@salong.se', 'unsubscribed'],
  ])
  // The third row says 'active', but its repetition below says 'unsubscribed', and that is carried
  // over to the row that is kept. A no therefore counts even in a row that is itself skipped.
  expect(rows).toMatchObject([
    { i: 0, email: null, skip: 'no_email' },
    { i: 1, email: null, skip: 'invalid' },
    { i: 2, skip: null, status: 'unsubscribed', consent: 'unsubscribed', why: null },
    { i: 3, email: 'ida@salong.se', skip: 'duplicate' },
  ])
  expect(counts).toMatchObject({
    total: 4,
    noEmail: 1,
    invalid: 1,
    duplicate: 1,
    valid: 1,
    unsubscribed: 1,
    subscribed: 0,
  })
})

describe('who may get e-mails', () => {
  // Dates in a list may also be milliseconds since 1970, written as text.
  const daysAgo = (days: number) => String(NOW - days * 86_400_000)
  // One day past the limit, since 730 days still count as recent in the table.
  const old = daysAgo(731)

  // The cells are status, sign-up date and opt-in date. Then come the options, the expected
  // consent and its reason, and the count that must include the row. An old sign-up holds only if
  // the list has been mailed recently enough or a newer opt-in exists. A missing date needs
  // `spotChecked`. An opt-out stays one even in a file marked as pending.
  test.each<[string, string[], Partial<ImportSource>, string, string | null, string]>([
    ['a recent sign-up', ['active', RECENT, ''], {}, 'confirmed', null, 'withTime'],
    ['a sign-up two years ago', ['active', daysAgo(730), ''], {}, 'confirmed', null, 'withTime'],
    ['an older sign-up', ['active', old, ''], { lastEmailed: '3_to_12m' }, 'confirmed', null, 'old'],
    [
      'an older sign-up in a list without recent e-mails',
      ['active', old, ''],
      { lastEmailed: 'never' },
      'none',
      'too_old',
      'tooOld',
    ],
    [
      'an older sign-up with a recent opt-in',
      ['active', old, RECENT],
      { lastEmailed: 'never' },
      'confirmed',
      null,
      'withTime',
    ],
    ['no date', ['active', '', ''], {}, 'none', 'no_signup_date', 'noTime'],
    [
      'no date, but the owner vouches',
      ['active', '', ''],
      { spotChecked: true },
      'confirmed',
      null,
      'noTime',
    ],
    ['no status', ['', RECENT, ''], {}, 'none', 'unknown_status', 'unknown'],
    ['a pending sign-up', ['pending', RECENT, ''], {}, 'none', 'pending_in_file', 'pending'],
    ['a complaint', ['spam', RECENT, ''], {}, 'unsubscribed', null, 'unsubscribed'],
    ['a bounce', ['bounced', RECENT, ''], {}, 'blocked', null, 'cleaned'],
    [
      'a file of unconfirmed people',
      ['active', RECENT, ''],
      { wholeFile: 'pending' },
      'none',
      'pending_in_file',
      'pending',
    ],
    [
      'an opt-out in a file of unconfirmed people',
      ['no', '', ''],
      { wholeFile: 'pending' },
      'unsubscribed',
      null,
      'unsubscribed',
    ],
  ])('%s', (_, cells, source, consent, why, count) => {
    const { rows, counts } = build('email,status,signup_at,optin_at', [['a@a.se', ...cells]], source)
    // The evidence notes the owner's word only where consent rested on it: confirmed, yet without
    // a sign-up date. In other cases null is expected, even where the option isn't given.
    const spotChecked = (consent === 'confirmed' && cells[1] === '') || null
    expect(rows).toMatchObject([{ consent, why, evidence: { spotChecked } }])
    expect(counts).toMatchObject({ valid: 1, [count]: 1 })
  })

  test('not a person who opted out under another spelling of the address', () => {
    // The part after the plus differs in each row, so the addresses are different but share one
    // `box`.
    const spellings = (...statuses: string[]) =>
      build(
        'email,status,signup_at',
        statuses.map((status, n) => [`ida+${n}@salong.se`, status, RECENT]),
      )
    const left = spellings('active', 'unsubscribed')
    expect(left.rows).toMatchObject([
      { box: 'ida@salong.se', consent: 'none', why: 'unsubscribed_in_file' },
      { box: 'ida@salong.se', consent: 'unsubscribed', why: null },
    ])
    // The first person still counts as subscribed, since that follows the status in the file, but
    // not under `withTime`, since consent is gone.
    expect(left.counts).toMatchObject({ valid: 2, subscribed: 1, unsubscribedInFile: 1, withTime: 0 })
    // The counterpart: a shared `box` alone takes nobody's consent away.
    expect(spellings('active', 'active').counts).toMatchObject({ subscribed: 2, withTime: 2 })
  })

  test('neither notes nor other columns keep anybody from e-mails', () => {
    // The third column is new but has no field, and the fourth is ignored, so the no in each must
    // have no effect. The first row has its 'No emails' in the name and is skipped just for
    // lacking an address.
    const { rows } = build(
      'name,email,new,ignore',
      [
        ['No emails', ''],
        ['Ida', 'ida@salong.se', 'Vill inte ha nyhetsbrev', 'no'],
      ],
      { headers: ['Name', 'Email', 'Note', 'Newsletter'], spotChecked: true },
    )
    expect(rows).toMatchObject([{ skip: 'no_email' }, { consent: 'confirmed' }])
  })

  test('"S" counts as yes only in a column of "S" and "N"', () => {
    // Shows the reason when a row is skipped, so an unexpected skip can't pass for a status.
    const statuses = (...letters: string[]) =>
      build(
        'email,status',
        letters.map((letter, n) => [`${n}@a.se`, letter]),
      ).rows.map((row) => row.skip ?? row.status)
    expect(statuses('S', 'N', '')).toEqual(['subscribed', 'unsubscribed', 'unknown'])
    // One 'P' is enough to end the reading by letters: 'S' becomes unknown, while 'N' is still a
    // no by itself.
    expect(statuses('S', 'N', 'P')).toEqual(['unknown', 'unsubscribed', 'unknown'])
    expect(statuses('O', 'I')).toEqual(['unknown', 'unknown'])
  })

  test('one date that begins with the day decides for the whole list', () => {
    // A missing date would show as 1970-01-01 and so fail the comparison visibly.
    const signedUp = (...dates: string[]) =>
      build(
        'email,signup_at',
        dates.map((date, n) => [`${n}@a.se`, date]),
      ).rows.map((row) => row.skip ?? new Date(row.evidence.signupAt ?? 0).toISOString().slice(0, 10))
    // Either order is possible for both dates, so the month comes first: 02/03 is the third of
    // February.
    expect(signedUp('02/03/2024', '04/03/2024')).toEqual(['2024-02-03', '2024-04-03'])
    // 14 can't be a month, so the day comes first in the whole column, and 02/03 becomes the
    // second of March.
    expect(signedUp('02/03/2024', '14/03/2024')).toEqual(['2024-03-02', '2024-03-14'])
    // The check of the import doesn't read the custom fields, and must come to the same sign-up dates.
    const visits = { fields: new Map([[2, { key: 'visit', type: 'date' as const }]]) }
    // 25/03 begins with the day, but it stands in a custom field and so doesn't decide: the
    // sign-up stays the third of February.
    const { rows } = build('email,signup_at,new', [['a@a.se', '02/03/2024', '25/03/2024']], visits)
    expect(rows).toMatchObject([{ joinedAt: Date.UTC(2024, 1, 3) }])
  })

  test('everybody in a file without a status column', () => {
    const { rows } = build(
      'email,blocklist',
      [
        ['a@a.se', ''],
        ['b@a.se', 'x'],
      ],
      {
        headers: ['Email', 'Bounced'],
        spotChecked: true,
        // This status is not valid for a whole file, so it is ignored.
        wholeFile: 'complained' as 'columns',
      },
    )
    // Without a status column, an empty cell in the blocklist leaves the person subscribed. The
    // 'x' counts as bounced, which comes from the column's header.
    expect(rows).toMatchObject([{ status: 'subscribed' }, { status: 'bounced' }])
  })
})
