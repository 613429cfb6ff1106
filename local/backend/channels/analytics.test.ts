/*
 * Exercises the collection of channel analytics through the server, both as a member's refresh and
 * as the nightly job. Each test starts from one channel each on Instagram, Pinterest and TikTok,
 * which differ in the statistics they offer. The tests move the server's clock, refresh, and read
 * the stored records back through `readAnalytics`, which uses the shared normalizers and
 * `channelStatsRow`.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import {
  type AnalyticsOwn,
  type AnalyticsSeries,
  formatUtcDay,
  normalizeAnalyticsRecord,
  normalizeSnapshot,
} from '../../../shared/channels/analytics.ts'
import { normalizeChannel } from '../../../shared/channels/channelHealth.ts'
import { channelStatsRow, reachApproval } from '../../../shared/channels/channelStats.ts'
import { DAY_MS, HOUR_MS } from '../../../shared/durations.ts'
import { simulateAccountHistory } from '../../platforms/simulateAccountHistory.ts'
import { publishedPath } from '../../publishing/publishedItem.ts'
import { addPerson } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

const W1 = 'workspaces/w1'

const { server, ove } = openSalon({ viewer: 'ove' })

beforeEach(() => {
  // The nightly job counts from `createdAt` until it has run once, so this places its first run
  // after the start of the test.
  server.records.merge('workspaces/w1', { createdAt: new Date(server.clock.now()) })
  for (const platform of ['instagram', 'pinterest', 'tiktok']) addChannel(platform)
})

/**
 * Replaces the whole record, so a later call without `data` also removes a broken status or token
 * set before.
 */
const addChannel = (platform: string, data = {}) =>
  server.records.set(`${W1}/channels/${platform}`, { platform, name: 'Saga', ...data })
const channel = (id: string) => normalizeChannel(server.records.get(`${W1}/channels/${id}`), id)

const refresh = (caller = ove) => server.call('refreshAnalytics', { wsId: 'w1' }, caller)

/**
 * The series names the day of the newest snapshot, and that day completes the snapshot's id. A
 * channel without a series, such as TikTok here, matches no snapshot, so `latest` is normalized
 * from an empty record.
 */
function readAnalytics(id = 'instagram') {
  const stored = server.records.list(`${W1}/analytics`)
  const analyticsRecords = stored.flatMap((record) => normalizeAnalyticsRecord(record, record.id) ?? [])
  const series = analyticsRecords.find(
    (one): one is AnalyticsSeries => one.kind === 'series' && one.channelId === id,
  )
  const own = analyticsRecords.find((one): one is AnalyticsOwn => one.kind === 'own')?.channels[id]
  const snapshotId = `${id}_${series?.latestDate}`
  const latest = normalizeSnapshot(stored.find((record) => record.id === snapshotId) ?? {}, snapshotId)
  const today = formatUtcDay(server.clock.now())
  const row = channelStatsRow({ channel: channel(id), latest, series, own, days: 30, today })
  return { series, own, latest, row }
}

/**
 * `data` is spread last and can replace any of the default fields.
 */
function addPublishedPost(postId: string, time: number, data = {}, channelId = 'instagram') {
  server.records.set(publishedPath(`${W1}/posts/${postId}`, channelId), {
    platform: channelId,
    text: 'Boka nu',
    media: [],
    publishedAt: new Date(time),
    ...data,
  })
}

test('any member can refresh the analytics of the platforms that offer them', async () => {
  const stranger = addPerson(server, 'eva@gym.se')
  expect(await refresh(stranger)).toEqual(refusal('PERMISSION_DENIED', /member/))
  // TikTok is neither `ok` nor `failed`, because channels without follower statistics are left out
  // of both counts.
  expect(await refresh()).toEqual({ result: { ok: 2, failed: 0 } })

  const { row, latest, series } = readAnalytics()
  // The top posts must be ordered by likes and comments together, highest first.
  const best = row.top.map(({ likes, comments }) => likes + comments)
  expect(best).toEqual([...best].sort((a, b) => b - a))
  expect(row).toMatchObject({ fresh: true, postsFromPlatform: true, ownPosts: 0 })
  expect(row.followers).toBe(latest.followers)
  expect(row.posts).toBeGreaterThan(row.top.length)
  expect(Object.keys(series?.followers ?? {})).toHaveLength(396)

  const pinterest = readAnalytics('pinterest').latest
  // No number is greater than `NaN`, so the check fails if the follower count is missing.
  expect(pinterest.monthlyViews).toBeGreaterThan(pinterest.followers ?? Number.NaN)
  expect(pinterest.insights).toBeUndefined()
  expect(readAnalytics('tiktok')).toMatchObject({ series: undefined, own: { d30: 0 } })
  // Only snapshots have a `date`: one for Instagram and one for Pinterest, but none for TikTok.
  const dated = server.records.list(`${W1}/analytics`).filter(({ date }) => date !== undefined)
  expect(dated).toHaveLength(2)
})

test('reach is stored once Meta allows reading it', async () => {
  // The callback runs when the test has ended, so it can use `isApproved` although that is
  // declared on the next line. It restores the shared object even if an expectation fails.
  onTestFinished(() => void Object.assign(reachApproval, { approved: isApproved }))
  const { approved: isApproved } = reachApproval
  for (const approved of [false, true]) {
    // Changes the shared object in place, because the collection reads `approved` from it at each
    // refresh.
    Object.assign(reachApproval, { approved })
    await refresh()
    const { row, latest } = readAnalytics()
    // A `null` reach becomes `undefined`, so that all three values can be compared with the same
    // expectation.
    const known = [row.reachDaily ?? undefined, latest.avgReachPerPost, row.top[0]?.reach]
    expect(known).toEqual(Array(3).fill(approved ? expect.any(Number) : undefined))
  }
})

test('a channel whose access has ended keeps its old numbers', async () => {
  await refresh()
  const before = readAnalytics()
  server.clock.advance(DAY_MS)
  // Access ends in two ways: by the channel's status, or by an expired token that does not renew.
  // In both cases Instagram counts as failed and Pinterest as the one `ok`.
  for (const broken of [{ status: 'expired' }, { tokenRenews: false, tokenExpiresAt: new Date() }]) {
    addChannel('instagram', broken)
    expect(await refresh()).toEqual({ result: { ok: 1, failed: 1 } })
    expect(readAnalytics().latest).toEqual(before.latest)
  }
  // Writes the channel without the broken fields, after which a refresh gives a snapshot for the
  // new day.
  addChannel('instagram')
  await refresh()
  expect(readAnalytics().latest.date).toBe(formatUtcDay(server.clock.now()))
})

test("posts published through Brindlemark are part of their account's history", async () => {
  const now = server.clock.now()
  const media = [{ kind: 'image', url: '/a.webp', altText: '' }]
  // A Monday in Sweden, but still Sunday in UTC.
  const monday = Date.parse('2026-09-20T22:30:00Z')
  // Moves the clock to three days after `monday`, which is 23 September in UTC.
  server.clock.advance(monday + 3 * DAY_MS - now)
  addPublishedPost('p1', monday, { text: 'Rabatt på slingor', media })
  addPublishedPost('p2', monday + 7 * HOUR_MS)
  addPublishedPost('p3', monday - 20 * DAY_MS)
  addPublishedPost('p4', monday, {}, 'tiktok')
  await refresh()

  const { own, latest } = readAnalytics()
  // `p1` and `p2` fall within 7 days. `p3` is 23 days old and counts from `d30` on. `p4` belongs
  // to TikTok, so it is not counted here.
  expect(own).toEqual({ d7: 2, d30: 3, d90: 3, d365: 3 })
  expect(latest.periods?.d7).toMatchObject({ posts: 2 })
  // In Swedish time, `p1` is at 00:30 and `p2` at 07:30 on the same Monday, so both land in the
  // first slot. Counting weekdays in UTC would move `p1` to Sunday.
  expect(latest.periods?.d7?.times?.byWeekday.map(({ count }) => count)).toEqual([2, 0, 0, 0, 0, 0, 0])
  const shown = { permalink: '/local/published/w1/p1-instagram', thumbnailUrl: '/a.webp' }
  expect(latest.periods?.d7?.top).toContainEqual(
    expect.objectContaining({ text: 'Rabatt på slingor', ...shown }),
  )
  // `p1` comes second, after the later `p2`. Its hour is 0 because 22:30 UTC is 00:30 in Sweden.
  expect(simulateAccountHistory(server, W1, channel('instagram')).posts[1]).toMatchObject({
    theme: 'offer',
    kind: 'image',
    hour: 0,
  })
})

test('the history of a simulated account does not change later', () => {
  const before = simulateAccountHistory(server, W1, channel('instagram'))
  server.clock.advance(20 * DAY_MS)
  const after = simulateAccountHistory(server, W1, channel('instagram'))
  // Takes a day that both histories should cover, ten entries from the end of the earlier one.
  const [day = '', followers] = Object.entries(before.followers).at(-10) ?? []
  expect(after.followers[day]).toBe(followers)
  // The later history may have new posts, but must still contain these forty with the same time
  // and text.
  const texts = before.posts.slice(0, 40).map(({ at, text }) => at + text)
  expect(after.posts.map(({ at, text }) => at + text)).toEqual(expect.arrayContaining(texts))
})

test('the numbers are collected once a night, also after a night with the computer off', async () => {
  const nights: unknown[] = []
  // Every collection writes the `own` record, so `nights` gets one entry per run, whether a member
  // or the job started it.
  server.documents.onCommit(({ changes }) => {
    if (changes.some(({ path }) => path === `${W1}/analytics/own`)) nights.push(readAnalytics().latest.date)
  })
  // An old snapshot with no series that names it as the newest, so the first refresh must delete
  // it.
  server.records.set(`${W1}/analytics/instagram_2020-01-01`, { date: '2020-01-01' })
  await refresh()
  // No nightly run has happened yet, so no post has a known theme.
  expect(readAnalytics().latest.insights?.byTheme).toEqual([])
  expect(server.records.get(`${W1}/analytics/instagram_2020-01-01`)).toBeUndefined()

  server.clock.advance(3 * DAY_MS)
  const today = formatUtcDay(server.clock.now())
  // Three days pass, but only one more collection follows: the run stores the current time, and
  // the next night is counted from there.
  await vi.waitFor(() => expect(nights).toEqual([expect.any(String), today]))
  expect(readAnalytics().latest.insights?.byTheme.length).toBeGreaterThan(1)
  // A member's refresh keeps the statistics by theme that the last nightly run found.
  await refresh()
  expect(readAnalytics().latest.insights?.byTheme.length).toBeGreaterThan(1)

  // The nightly run's due time depends on the workspace's record. A new name must not start a run.
  server.records.merge(W1, { name: 'Salong Saga 2' })
  // Waits in real time, so that a run started by the new name would show up. The three entries are
  // the first refresh, the nightly run and the second refresh.
  await new Promise((resolve) => setTimeout(resolve, 600))
  expect(nights).toHaveLength(3)
})
