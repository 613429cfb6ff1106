/*
 * Checks how rows for one mailbox become one contact, with a plain and a plus address as the two
 * spellings. `mergeSpellings` sends raw cells through `buildImport` first, so the tests cover its
 * reading of statuses and dates together with the weights in `mergeByMailbox`.
 */
import { expect, test } from 'vitest'
import { buildImport } from '../../../../shared/inbox/contactImport/buildImport.ts'
import { mergeByMailbox } from './mergeByMailbox.ts'

const RECENT = '2026-05-01'

/**
 * `Date.UTC` counts months from 0, so `now` is 1 June 2026 and `RECENT` is one month earlier.
 */
const mergeSpellings = (spellings: readonly string[][]) => {
  const { rows } = buildImport({
    now: Date.UTC(2026, 5, 1),
    lastEmailed: 'never',
    mapping: ['email', 'status', 'signup_at', 'first_name', 'phone', 'tags'],
    rows: spellings,
  })
  return mergeByMailbox(rows)
}

const [PLAIN, PLUS] = ['ida@mejl.se', 'ida+salong@mejl.se']

// An opt-out weighs at least 6, more than the 5 of a confirmed row with a date, so it wins in
// either order. The merged person takes the place of the first row, `i: 0`, whichever row is
// stronger.
test.each<[string, string[], string[], object]>([
  ['without a date', [PLUS, 'active', ''], [PLAIN, 'active', RECENT], { email: PLAIN, consent: 'confirmed' }],
  ['with an old date', [PLUS, 'active', '2019-01-01'], [PLAIN, 'active', RECENT], { consent: 'confirmed' }],
  ['without a status', [PLAIN, 'active', RECENT], [PLUS, '', ''], { email: PLAIN, consent: 'confirmed' }],
  ['that bounced', [PLUS, 'bounced', ''], [PLAIN, 'active', RECENT], { email: PLAIN, consent: 'confirmed' }],
  ['that left', [PLAIN, 'active', RECENT], [PLUS, 'unsubscribed', ''], { consent: 'unsubscribed' }],
  ['that complained', [PLUS, 'spam', ''], [PLAIN, 'active', RECENT], { consent: 'unsubscribed' }],
])('merges a confirmed row with another spelling %s', (_, first, second, person) => {
  expect(mergeSpellings([first, second])).toMatchObject([
    { i: 0, skip: null, ...person },
    { i: 1, email: second[0], skip: 'duplicate' },
  ])
})

test('a merged row keeps names, fields and tags of both spellings', () => {
  const spellings = [
    [PLUS, 'active', '', 'Ida M', '070-123 45', 'VIP'],
    ['bo@mejl.se', 'active', RECENT],
    [PLAIN, 'active', RECENT, 'Ida', '', 'Ny'],
  ]
  const [ida, bo] = mergeSpellings(spellings)
  // The third row has the date and weighs more, so its name wins and its tag comes first. Its
  // phone cell is empty, so the number of the weaker row remains.
  expect(ida).toMatchObject({
    name: 'Ida',
    fields: { first_name: 'Ida', phone: '070-123 45' },
    tags: ['Ny', 'VIP'],
    evidence: { row: 3 },
  })
  expect(bo).toMatchObject({ i: 1, name: null, fields: {} })
})
