/*
 * Checks how a contact filter is read from unknown input, and which contacts it then selects. The
 * table runs partial filters against stored contacts, while the last two tests cover the rules
 * that depend on time, with a fixed `now` so that the limits can be hit exactly.
 */
import { expect, test } from 'vitest'
import { contactEngagement, contactMatchesFilter, normalizeContactFilter } from './contactFilter.ts'
import { normalizeConversation } from './conversation.ts'

/**
 * The filter without any condition, which is also what unusable input turns into.
 */
const ALL = {
  q: '',
  tagId: '',
  channelId: '',
  status: '',
  hasEmail: false,
  source: '',
  engagement: '',
  birthday: '',
}

test('unknown and invalid conditions are dropped from a filter', () => {
  for (const nothing of [undefined, 'vip', ['vip']]) expect(normalizeContactFilter(nothing)).toEqual(ALL)
  // Each value fails in its own way: a number as id, a capital in 'Open', a text in place of true,
  // an unknown name. `q` is trimmed before it is cut, so all 100 characters left are letters.
  const stored = {
    q: ` ${'a'.repeat(150)} `,
    tagId: 5,
    status: 'Open',
    hasEmail: 'true',
    source: 'dm',
    more: 1,
  }
  expect(normalizeContactFilter(stored)).toEqual({ ...ALL, q: 'a'.repeat(100), source: 'dm' })
})

const ida = {
  participant: { name: 'Ida på Gymmet', username: 'ida.ek' },
  participantId: '1784',
  channelId: 'instagram1',
  email: 'ida@exempel.se',
  tags: ['vip'],
  fields: { first_name: 'Ida', last_name: 'Ek', likes: ['Yoga', 'Spinning'], size: 38 },
}

// 'DA E' is found across first and last name, in 'ida ek', and 'yoga spin' across two items of a
// list. 'pa' doesn't find 'på', as accents count. Tags that are no list count as none, and an
// unknown source counts as `dm`.
test.each([
  [{}, ida, true],
  [{}, null, false],
  [{ q: 'DA E' }, ida, true],
  [{ q: 'yoga spin' }, ida, true],
  [{ q: '38' }, ida, true],
  [{ q: '1784' }, ida, true],
  [{ q: 'pa gymmet' }, ida, false],
  [{ tagId: 'vip' }, ida, true],
  [{ tagId: 'vip' }, {}, false],
  [{ tagId: 'vip' }, { tags: 'vip' }, false],
  [{ channelId: 'email' }, ida, false],
  [{ channelId: 'email' }, { channelId: 'email' }, true],
  [{ status: 'open' }, {}, true],
  [{ status: 'closed' }, {}, false],
  [{ status: 'closed' }, { status: 'closed' }, true],
  [{ hasEmail: true }, { email: '' }, false],
  [{ source: 'dm' }, { source: { type: 'whatsapp' } }, true],
  [{ source: 'form' }, { source: { type: 'form' } }, true],
  [{ engagement: 'cold' }, ida, true],
  [{ engagement: 'hot' }, ida, false],
  [{ tagId: 'vip', hasEmail: true, source: 'form' }, ida, false],
])('%o of %o: %s', (filter, contact, matches) => {
  expect(contactMatchesFilter(contact, filter)).toBe(matches)
})

test('engagement depends on the last message, and on how many there were', () => {
  const now = Date.UTC(2026, 4, 20)
  const daysAgo = (days: number, record: object = { inboundCount: 3 }) =>
    contactEngagement(
      normalizeConversation({ lastInboundAt: new Date(now - days * 86_400_000), ...record }, 'c1'),
      now,
    )
  // One millisecond, expressed in days because `daysAgo` multiplies by the length of a day.
  const aMoment = 1 / 86_400_000
  // Both limits are inclusive: exactly 7 days is still hot and exactly 30 still warm, and a
  // millisecond more tips each over.
  expect([daysAgo(7), daysAgo(7 + aMoment), daysAgo(30), daysAgo(30 + aMoment)]).toEqual([
    'hot',
    'warm',
    'warm',
    'cold',
  ])
  // Two messages are too few for hot, but a single click makes up for that. Without a time of the
  // last message, even nine messages leave a contact cold.
  expect(daysAgo(1, { inboundCount: 2 })).toBe('warm')
  expect(daysAgo(1, { inboundCount: 1, clicks: { shop: new Date(now) } })).toBe('hot')
  expect(daysAgo(1, { inboundCount: 9, lastInboundAt: undefined })).toBe('cold')
})

test("birthday filters use the month in the workspace's time zone", () => {
  // Half an hour before the new year in UTC, when the default time zone is already in January. So
  // 'this' means January and 'next' February.
  const now = Date.UTC(2026, 11, 31, 23, 30)
  const born = (birthday: string, month: string, timeZone?: string) =>
    contactMatchesFilter({ fields: { birthday } }, { birthday: `${month}_month` }, { now, timeZone })
  expect(born('1990-01-09', 'this')).toBe(true)
  expect(born('02-29', 'next')).toBe(true)
  expect(born('1990-12-09', 'this')).toBe(false)
  // An unknown time zone falls back to UTC, where it is still December.
  expect(born('1990-12-09', 'this', 'Norden/Umeå')).toBe(true)
  expect(born('1990-01-09', 'next', 'UTC')).toBe(true)
  expect(born('1990-1-9', 'this')).toBe(false)
})
