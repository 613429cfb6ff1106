/*
 * Checks how the statistics of channels are calculated, from maps of daily numbers through the row
 * of one channel to the totals, top posts and best times of several. `rowOf` sends stored records
 * through the normalizers before it builds a row, so its cases cover parsing and calculation
 * together. `row` overwrites fields of a default row for the tests that combine channels.
 */
import { expect, test } from 'vitest'
import { normalizeAnalyticsRecord, normalizeSnapshot, type StatsInsights } from './analytics.ts'
import { bestTimesAcrossChannels } from './bestTimes.ts'
import { channelStatsRow, type StatsRow, statsCapsFor } from './channelStats.ts'
import { channelTotals, topPostsAcross } from './channelTotals.ts'
import { averageSince, foldDailySnapshot, followerChange, seriesPoints } from './dayMaps.ts'

/**
 * Thirty days before this is 2026-08-24, where the period starts, and two days before is
 * 2026-09-21, the oldest date of a fresh snapshot. The dates in the cases lie around these two
 * limits.
 */
const TODAY = '2026-09-23'

interface Sources {
  platform?: string
  snapshot?: Record<string, unknown>
  followers?: Record<string, unknown>
  own?: Record<string, number> | null
  ownKnown?: boolean
}

/**
 * Without arguments, the row has 10 own posts and no snapshot. An `ownKnown` left undefined makes
 * `channelStatsRow` use its default, true.
 */
function rowOf({
  platform = 'instagram',
  snapshot,
  followers,
  own = { d30: 10 },
  ownKnown,
}: Sources): StatsRow {
  const series = normalizeAnalyticsRecord({ kind: 'series', channelId: 'c', followers }, 's')
  return channelStatsRow({
    channel: { id: 'c', platform, name: 'Saga' },
    latest: snapshot && normalizeSnapshot({ channelId: 'c', date: TODAY, ...snapshot }, 'c'),
    series: series?.kind === 'series' ? series : null,
    own,
    ownKnown,
    days: 30,
    today: TODAY,
  })
}

// The base is the last known day up to 2026-08-24, or else the first known day. If that is also
// the newest day, there is nothing to compare, so the change is null and not 0.
test.each([
  ['one day', { '2026-09-20': 10 }, { now: 10, change: null, sinceDate: null }],
  [
    'the newest day is the first of the period',
    { '2026-08-01': 5, '2026-08-20': 10 },
    { now: 10, change: null },
  ],
  ['the day before a gap', { '2026-08-10': 7, '2026-09-20': 10 }, { change: 3, sinceDate: '2026-08-10' }],
  [
    'numbers that start later',
    { '2026-09-01': 12, '2026-09-20': 10 },
    { change: -2, sinceDate: '2026-09-01' },
  ],
  ['nothing', {}, { now: null, before: null, change: null, sinceDate: null }],
])('the followers of a period: %s', (_, days, change) => {
  expect(followerChange(days, '2026-08-24')).toMatchObject(change)
})

test('malformed days and counts are converted or left out', () => {
  const record = normalizeAnalyticsRecord(
    {
      kind: 'series',
      channelId: 'c',
      followers: { '2026-09-02': '12', '2026-09-01': 9, '2026-09-03': null, total: 4 },
    },
    's',
  )
  expect(record?.kind === 'series' && seriesPoints(record.followers)).toEqual([
    { date: '2026-09-01', value: 9 },
    { date: '2026-09-02', value: 12 },
  ])
  // The average of 1 and 2 is 1.5, which is rounded up.
  expect(averageSince({ '2026-09-01': 1, '2026-09-02': 2 }, '2026-09-01')).toBe(2)
  // A follower count of null adds no day, while a reach value for a known day replaces the old
  // one, here 5 by 6.
  const folded = foldDailySnapshot(
    { followers: { '2026-09-01': 1 }, reach: { '2026-09-01': 5 } },
    { date: '2026-09-02', followers: null, reach: [{ date: '2026-09-01', value: 6 }] },
  )
  expect(folded).toEqual({ followers: { '2026-09-01': 1 }, reach: { '2026-09-01': 6 } })
})

// The higher of the two counts is shown. At 12 from the platform and 10 own posts, 12 may be too
// low. At 15 own posts, the platform's lower bound no longer matters, so the count is complete.
test.each([
  [
    'the platform gives a lower bound',
    { posts: 12, complete: false },
    { d30: 10 },
    { posts: 12, postsComplete: false },
  ],
  [
    'more published through Brindlemark',
    { posts: 12, complete: false },
    { d30: 15 },
    { posts: 15, postsComplete: true },
  ],
  [
    'only those published through Brindlemark',
    null,
    { d30: 15 },
    { posts: 15, postsFromPlatform: false, engagement: null },
  ],
  ['none counted', null, null, { posts: 0, ownPosts: 0 }],
])('the posts of a period: %s', (_, d30, own, row) => {
  expect(rowOf({ snapshot: { periods: { d30 } }, own })).toMatchObject(row)
})

test('own posts are unknown until they have been counted', () => {
  // In the last case above, a missing `own` means 0, because there `ownKnown` is true.
  expect(rowOf({ own: null, ownKnown: false })).toMatchObject({ posts: null, ownPosts: null })
})

test('a snapshot that is three days old gives the followers, but nothing about the period', () => {
  const periods = {
    d30: { posts: 8, engagement: 98.4, top: [{ text: 'Hej', likes: 3 }], times: { overall: 4 } },
  }
  const followers = { '2026-08-20': 990, '2026-09-20': 1000 }
  // A snapshot from 2026-09-21 is just fresh enough. 98.4 likes and comments on 8 posts are 12.3
  // per post, and 12.3 per 1000 followers is a rate of 1.23.
  expect(rowOf({ snapshot: { date: '2026-09-21', periods }, followers })).toMatchObject({
    fresh: true,
    change: 10,
    engagementPerPost: 12.3,
    engagementRate: 1.23,
    top: [{ text: 'Hej', likes: 3, comments: 0 }],
    times: { overall: 4, bestSlots: [] },
  })
  // One day older, and the period is ignored: `posts` falls back to the 10 own posts. The change
  // remains, since it comes from the series of followers.
  expect(rowOf({ snapshot: { date: '2026-09-20', periods }, followers })).toMatchObject({
    fresh: false,
    change: 10,
    posts: 10,
    engagement: null,
    engagementRate: null,
    top: [],
    times: null,
  })
})

test('an old snapshot without periods still has its top posts', () => {
  const topPosts = [{ at: '2026-08-23T09:00:00Z' }, { at: '2026-08-24T09:00:00Z' }, { at: 1_790_000_000_000 }]
  // The post of 2026-08-23 is a day too early. The one with a numeric time is kept, so that time
  // must have become a date text that can be compared.
  expect(rowOf({ snapshot: { topPosts } }).top).toHaveLength(2)
  // Even empty `periods` turn off the fallback to `topPosts`.
  expect(rowOf({ snapshot: { topPosts, periods: {} } }).top).toEqual([])
})

test('a platform shows only what it shares', () => {
  const snapshot = { followers: 40, periods: { d30: { posts: 3, engagement: 9, top: [{ text: 'Pin' }] } } }
  expect(rowOf({ platform: 'pinterest', snapshot })).toMatchObject({
    followers: 40,
    engagement: null,
    top: [],
  })
  // The 10 are own posts; the 3 from the snapshot are not used for this platform.
  expect(rowOf({ platform: 'tiktok', snapshot })).toMatchObject({ followers: null, posts: 10 })
  // Every object inherits `constructor`, so a plain lookup would find a function instead of the
  // fallback.
  expect(statsCapsFor('constructor').reason).toBe('stats.why.other')
})

/**
 * Only the given fields change; those derived from them, such as `engagementRate`, are not
 * calculated again.
 */
const row = (fields: Partial<StatsRow>): StatsRow => ({ ...rowOf({}), ...fields })

test('a small account does not raise the engagement rate of all', () => {
  const totals = channelTotals([
    row({ followers: 1000, sampledPosts: 10, engagement: 200, change: 3, changeSince: '2026-09-01' }),
    row({ followers: 100, sampledPosts: 10, engagement: 20, change: -1, changeSince: '2026-08-24' }),
    row({ followers: null, sampledPosts: null, ownPosts: null, posts: null }),
  ])
  // The rate is 220 likes and comments × 100 / (10 × 1000 + 10 × 100) = 2. The third channel adds
  // nothing to the sums, but its unknown posts make `postsComplete` false and `ownPosts` null.
  expect(totals).toMatchObject({
    followers: 1100,
    followersChannels: 2,
    change: 2,
    changeSince: '2026-08-24',
    changeMixed: true,
    posts: 20,
    postsComplete: false,
    ownPosts: null,
    engagementPerPost: 11,
    engagementRate: 2,
    reachDaily: null,
  })
  // Without channels, sums are null and not 0, but `postsComplete` is true because no row
  // contradicts it.
  expect(channelTotals([])).toMatchObject({
    followers: null,
    posts: null,
    postsComplete: true,
    changeSince: null,
  })
})

test('posts with equally many likes are sorted newest first', () => {
  const post = (text: string, likes: number, at = '') => ({ text, likes, comments: 1, at })
  const rows = [
    row({ top: [post('old', 5, '2026-09-01T08:00:00Z'), post('less', 2, '2026-09-20T08:00:00Z')] }),
    row({ name: 'Two', top: [post('new', 5, '2026-09-02T08:00:00Z'), post('best', 9)] }),
  ]
  // "old" and "new" both have 5 likes and 1 comment, so the later time decides. "best" has no
  // time, but its higher sum puts it first. "less" is fourth and is cut off.
  expect(topPostsAcross(rows, 3).map(({ text, channelName }) => `${text} ${channelName}`)).toEqual([
    'best Two',
    'new Two',
    'old Saga',
  ])
})

const insights = (stored: Partial<StatsInsights>) =>
  normalizeSnapshot({ insights: stored }, 's').insights as StatsInsights

test('the best times compare posts with the average of their own channel', () => {
  const slot = (weekday: number, hour: number, avg: number, count = 2) => ({ weekday, hour, avg, count })
  const day = (avg: number, count: number) => ({ label: '', avg, count })
  // Averages are divided by the channel's `overall`, so 150 of 100 is a lift of 1.5. The slot with
  // 900 rests on one post and is left out, as is the channel whose `overall` is 0. Lifts are
  // weighted by posts: the first weekday gets (1.2 × 1 + 2 × 3) / 4 = 1.8. Slot 6/7 gets (1 × 6 +
  // 3 × 2) / 8 = 1.5 and, as the last of four equals, drops out.
  const best = bestTimesAcrossChannels([
    insights({
      overall: 100,
      bestSlots: [
        slot(4, 9, 150),
        slot(0, 18, 150),
        slot(0, 8, 150),
        slot(2, 12, 900, 1),
        slot(6, 7, 100, 6),
      ],
      byWeekday: [day(120, 1), day(0, 0)],
    }),
    insights({ overall: 2, bestSlots: [slot(6, 7, 6, 2)], byWeekday: [day(4, 3)] }),
    insights({ overall: 0, bestSlots: [slot(1, 1, 50)] }),
  ])
  expect(best).toEqual({
    slots: [
      { weekday: 0, hour: 8, lift: 1.5 },
      { weekday: 0, hour: 18, lift: 1.5 },
      { weekday: 4, hour: 9, lift: 1.5 },
    ],
    weekdays: [1.8, 0, 0, 0, 0, 0, 0],
  })
  expect(bestTimesAcrossChannels([insights({ overall: 2, bestSlots: [slot(6, 7, 6)] })]).slots).toEqual([
    { weekday: 6, hour: 7, lift: 3 },
  ])
})
