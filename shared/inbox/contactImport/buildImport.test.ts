import { describe, expect, test } from 'vitest'
import { buildImport, type ImportSource } from './buildImport.ts'

const NOW = Date.UTC(2026, 5, 1)
const RECENT = '2026-01-15'
const SIGNED_UP = Date.UTC(2026, 0, 15)

const build = (mapping: string, rows: string[][], source: Partial<ImportSource> = {}) =>
  buildImport({ now: NOW, mapping: mapping.split(','), rows, ...source })

test('a row tells all that its cells say', () => {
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
  expect(rows).toEqual([
    {
      i: 0,
      email: 'ida+klipp@gmail.com',
      skip: null,
      box: 'ida@gmail.com',
      status: 'subscribed',
      consent: 'confirmed',
      why: null,
      objection: null,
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

test('a full name fills in only where no part of it is known', () => {
  const { rows } = build('email,first_name,last_name,name', [
    ['a@a.se', 'Ida', '', 'Ida Svensson'],
    ['b@a.se', '', 'Svensson', 'Ida Svensson'],
    ['c@a.se', '', '', 'Ida'],
    ['d@a.se', '', '', ''],
  ])
  expect(rows.map((row) => row.skip === null && [row.name, row.fields])).toEqual([
    ['Ida', { first_name: 'Ida' }],
    ['Svensson', { last_name: 'Svensson' }],
    ['Ida', { first_name: 'Ida' }],
    [null, {}],
  ])
})

test('a row without an address of its own is skipped', () => {
  const { rows, counts } = build('email,status', [
    ['', 'active'],
    ['ida@', 'active'],
    ['ida@salong.se', 'active'],
    ['IDA@salong.se', 'unsubscribed'],
  ])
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
  const daysAgo = (days: number) => String(NOW - days * 86_400_000)
  const old = daysAgo(731)

  test.each<[string, string[], Partial<ImportSource>, string, string | null, string]>([
    ['whoever signed up lately', ['active', RECENT, ''], {}, 'confirmed', null, 'withTime'],
    ['whoever signed up two years ago', ['active', daysAgo(730), ''], {}, 'confirmed', null, 'withTime'],
    ['whoever signed up earlier', ['active', old, ''], { lastEmailed: '3_to_12m' }, 'confirmed', null, 'old'],
    ['the same of a silent list', ['active', old, ''], { lastEmailed: 'never' }, 'none', 'too_old', 'tooOld'],
    ['whoever agreed anew', ['active', old, RECENT], { lastEmailed: 'never' }, 'confirmed', null, 'withTime'],
    ['whoever has no date', ['active', '', ''], {}, 'none', 'no_signup_date', 'noTime'],
    ['the same, vouched for', ['active', '', ''], { spotChecked: true }, 'confirmed', null, 'noTime'],
    ['whoever has no status', ['', RECENT, ''], {}, 'none', 'unknown_status', 'unknown'],
    ['whoever never confirmed', ['pending', RECENT, ''], {}, 'none', 'pending_in_file', 'pending'],
    ['whoever complained', ['spam', RECENT, ''], {}, 'unsubscribed', null, 'unsubscribed'],
    ['whoever is out of reach', ['bounced', RECENT, ''], {}, 'blocked', null, 'cleaned'],
    [
      'a file of the pending',
      ['active', RECENT, ''],
      { wholeFile: 'pending' },
      'none',
      'pending_in_file',
      'pending',
    ],
    [
      'the one who left among them',
      ['no', '', ''],
      { wholeFile: 'pending' },
      'unsubscribed',
      null,
      'unsubscribed',
    ],
  ])('%s', (_, cells, source, consent, why, count) => {
    const { rows, counts } = build('email,status,signup_at,optin_at', [['a@a.se', ...cells]], source)
    const spotChecked = (consent === 'confirmed' && cells[1] === '') || null
    expect(rows).toMatchObject([{ consent, why, evidence: { spotChecked } }])
    expect(counts).toMatchObject({ valid: 1, [count]: 1 })
  })

  test('nobody who left under another spelling of their address', () => {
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
    expect(left.counts).toMatchObject({ valid: 2, subscribed: 1, unsubscribedInFile: 1, withTime: 0 })
    expect(spellings('active', 'active').counts).toMatchObject({ subscribed: 2, withTime: 2 })
  })

  test('nobody of whom a note says that they want none, however their address is spelt', () => {
    const { rows } = build('email,ignore,signup_at', [
      ['ida+1@salong.se', 'Vill inte ha nyhetsbrev', RECENT],
      ['ida+2@salong.se', '', RECENT],
      ['bo@salong.se', 'Vill ha kaffe', RECENT],
    ])
    expect(rows.map((row) => row.skip ?? row.consent)).toEqual(['none', 'none', 'confirmed'])
  })

  test('nobody below a heading that says no', () => {
    const cells = [
      ['Anna', 'a@a.se'],
      ['No email', '070-1'],
      ['Bo', 'b@a.se'],
      ['VILL INTE HA MEJL'],
      ['Cia', 'c@a.se'],
    ]
    const { rows } = build('name,email', cells, { spotChecked: true })
    expect(rows.map((row) => row.skip ?? row.why)).toEqual([
      null,
      'invalid',
      null,
      'no_email',
      'noted_in_file',
    ])
    expect(rows[4]).toMatchObject({ objection: 'VILL INTE HA MEJL' })
  })

  test('the yes of a letter, where the whole column tells what it means', () => {
    const statuses = (...letters: string[]) =>
      build(
        'email,status',
        letters.map((letter, n) => [`${n}@a.se`, letter]),
      ).rows.map((row) => row.skip ?? row.status)
    expect(statuses('S', 'N', '')).toEqual(['subscribed', 'unsubscribed', 'unknown'])
    expect(statuses('S', 'N', 'P')).toEqual(['unknown', 'unsubscribed', 'unknown'])
    expect(statuses('O', 'I')).toEqual(['unknown', 'unknown'])
  })

  test('the day that all dates of a list together tell', () => {
    const signedUp = (...dates: string[]) =>
      build(
        'email,signup_at',
        dates.map((date, n) => [`${n}@a.se`, date]),
      ).rows.map((row) => row.skip ?? new Date(row.evidence.signupAt ?? 0).toISOString().slice(0, 10))
    expect(signedUp('02/03/2024', '04/03/2024')).toEqual(['2024-02-03', '2024-04-03'])
    expect(signedUp('02/03/2024', '14/03/2024')).toEqual(['2024-03-02', '2024-03-14'])
  })

  test('everybody, where no column speaks of it', () => {
    const { rows } = build(
      'email,blocklist',
      [
        ['a@a.se', ''],
        ['b@a.se', 'x'],
      ],
      {
        headers: ['Email', 'Bounced'],
        spotChecked: true,
        wholeFile: 'complained' as 'columns',
      },
    )
    expect(rows).toMatchObject([{ status: 'subscribed' }, { status: 'bounced' }])
  })
})
