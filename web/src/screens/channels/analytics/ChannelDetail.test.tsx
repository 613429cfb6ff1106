/*
 * Tests the channel details by the headings and tiles that a reader sees. `show` normalizes a raw
 * snapshot and builds the row with the real `channelStatsRow`, so the tests cover the path from
 * raw numbers to text. It returns headings and tiles in page order, and most expectations compare
 * whole lists, so that an extra tile fails as well as a missing one.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { type AnalyticsSnapshot, normalizeSnapshot } from '../../../../../shared/channels/analytics.ts'
import { channelStatsRow } from '../../../../../shared/channels/channelStats.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import '../../../i18n/analyticsTexts.ts'
import { ChannelDetail } from './ChannelDetail.tsx'

afterEach(cleanup)

const TODAY = '2026-09-23'
/**
 * The oldest count is three days old, not 30. The tile therefore shows 100 - 90 = 10 together with
 * the day on which the count began.
 */
const FOLLOWERS = { '2026-09-20': 90, '2026-09-23': 100 }
const POST = { text: 'Autumn colours', at: '2026-09-22T15:00:00Z', likes: 1, comments: 2 }

interface ShowOptions {
  platform: string
  snapshot?: Record<string, unknown> | null
  followers?: Record<string, number>
}

/**
 * A `snapshot` of null stays null, since defaults only replace undefined. Without the option, the
 * channel gets a normalized snapshot with just an id and a date.
 */
function show({ platform, snapshot = {}, followers = FOLLOWERS }: ShowOptions) {
  const channel = { id: 'c', platform, name: 'Salong Saga' }
  const latest: AnalyticsSnapshot | null =
    snapshot && normalizeSnapshot({ channelId: 'c', date: TODAY, ...snapshot }, 'c')
  const series = { followers }
  const row = channelStatsRow({ channel, latest, series, own: { d30: 4 }, days: 30, today: TODAY })
  render(
    <LocaleProvider>
      <ChannelDetail
        channel={channel}
        row={row}
        latest={latest}
        series={series}
        days={30}
        today={TODAY}
        reachNote={row.caps.reach ? 'Reach waits.' : ''}
      />
    </LocaleProvider>,
  )
  // `textContent` joins the label, the number and the line below without spaces, which is why the
  // expected texts run together.
  return {
    titles: screen.queryAllByRole('heading', { level: 4 }).map((title) => title.textContent),
    tiles: [...document.querySelectorAll('.bm-kpi')].map((tile) => tile.textContent),
  }
}

const OWN_POSTS = 'Posts Brindlemark published4in the last 30 days'

// There is a snapshot here, but the platform's caps rule out followers, so the details skip it and
// show the reason.
test('a channel without shared numbers explains why, and counts the posts published through Brindlemark', () => {
  const { titles, tiles } = show({ platform: 'tiktok' })
  expect([titles, tiles]).toEqual([['What this channel shares'], [OWN_POSTS]])
  expect(screen.getByText(/^TikTok numbers need a permission/)).toBeTruthy()
})

test('a channel without a snapshot says that there are no numbers yet', () => {
  const { titles, tiles } = show({ platform: 'instagram', snapshot: null })
  expect([titles, tiles]).toEqual([[], [OWN_POSTS]])
  expect(screen.getByText(/^No numbers for this channel yet/)).toBeTruthy()
})

// The views arrive as a string, and normalizing turns '4100' into a number that can be formatted
// as 4,100.
test('Pinterest shows monthly views, but neither reach nor top posts', () => {
  const { titles, tiles } = show({ platform: 'pinterest', snapshot: { monthlyViews: '4100' } })
  expect(titles).toEqual(['Followers', 'What this channel shares'])
  expect(tiles).toEqual(['Followers100+10 since Sep 20, 2026', 'Monthly views4,100', OWN_POSTS])
})

test('Instagram shows everything that is in its snapshot', () => {
  // One day of followers is too little for a line or a change. The single theme gives neither a
  // chart nor the note about missing themes.
  const { titles, tiles } = show({
    platform: 'instagram',
    followers: { [TODAY]: 100 },
    snapshot: {
      periods: { d30: { posts: 7, engagement: 21, complete: false, top: [POST] } },
      totals7d: { profileViews: 12, accountsEngaged: null },
      onlineFollowers: [0, 5, null],
      insights: {
        byWeekday: [{ avg: 3, count: 1 }],
        byHour: [{ label: 'soon', avg: 3, count: 1 }],
        byTheme: [{ label: 'offer', avg: 3, count: 1 }],
      },
    },
  })
  expect(titles).toEqual([
    'Followers',
    'Reach per day',
    'When your followers are online',
    'Likes and comments per post, by weekday',
    'Likes and comments per post, by hour',
    'Top posts',
  ])
  // The second tile reads "at least 7", because the period isn't complete, and then "4 of them".
  // The third is 21 / 7 = 3.
  expect(tiles).toEqual([
    'Followers100The change shows after two nights of numbers.',
    'Postsat least 74 of them through Brindlemark',
    'Likes and comments per post3From your newest 7 posts',
    'Reach per dayNo dataReach waits.',
    'Profile visits, 7 days12',
    'Accounts engaged, 7 daysNo data',
    'Average reach per postNo data',
  ])
  expect(screen.getByText('The line starts after two nights of numbers.')).toBeTruthy()
  expect(screen.getByText('1 like, 2 comments')).toBeTruthy()
  expect(screen.getByRole('table', { name: /weekday/ }).textContent).toContain('Mon3 (1 post)')
})

test('a note replaces missing themes, and there is no chart if no followers are online', () => {
  // Empty insights still count as insights, so their note shows, while the charts by weekday and
  // hour drop out with their headings.
  const { titles } = show({ platform: 'facebook', snapshot: { insights: {}, onlineFollowers: [0, 0] } })
  expect(titles).toEqual(['Followers', 'Reach per day', 'Top posts'])
  expect(screen.getByText(/^Content themes show up/)).toBeTruthy()
})
