/*
 * Groups the posts of an account by time, kind, length, theme and `hasCta`, and gives each group
 * its average engagement, which is likes plus comments per post. `groupIntoBuckets` creates
 * buckets only for labels that occur, in the order in which they first appear, so the lists are
 * sorted afterwards where order matters. `buildInsights` extends the result of `findBestTimes`,
 * which can also be used alone.
 */
import type { BestSlot, InsightBucket, StatsInsights, StatsPost } from '../../../shared/channels/analytics.ts'
import { roundHalfUp } from '../../../shared/roundHalfUp.ts'
import type { AccountPost } from '../../platforms/simulateAccountHistory.ts'

/**
 * Going through a fixed list gives a bucket for each weekday, with zeros for a day without posts.
 */
const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6]
const MAX_SLOTS = 3

export const sumEngagement = (posts: StatsPost[]): number =>
  posts.reduce((sum, { likes, comments }) => sum + likes + comments, 0)

/**
 * Weekday and hour are packed into one number for grouping: weekday 2 at 15 becomes 63, which
 * splits back into 2 and 15. A slot needs at least two posts, or a thirtieth of them if that is
 * more, so 90 posts require 3. This keeps a single lucky post from winning.
 */
export const findBestTimes = (
  posts: AccountPost[],
): Pick<StatsInsights, 'overall' | 'bestSlots' | 'byWeekday'> => ({
  overall: averageEngagement(posts),
  bestSlots: groupIntoBuckets(posts, ({ weekday, hour }) => weekday * 24 + hour)
    .filter(({ count }) => count >= Math.max(2, posts.length / 30))
    .sort(bestFirst)
    .slice(0, MAX_SLOTS)
    .map(
      ({ label, ...rest }): BestSlot => ({ weekday: Math.floor(+label / 24), hour: +label % 24, ...rest }),
    ),
  byWeekday: WEEKDAYS.map((day) =>
    createBucket(
      day,
      posts.filter(({ weekday }) => weekday === day),
    ),
  ),
})

/**
 * Posts later than `themesKnownUntil`, in milliseconds, are left out of the themes but count in
 * the other groups.
 */
export const buildInsights = (posts: AccountPost[], themesKnownUntil: number): StatsInsights => ({
  ...findBestTimes(posts),
  byHour: groupIntoBuckets(posts, ({ hour }) => hour).sort((a, b) => +a.label - +b.label),
  byType: groupIntoBuckets(posts, ({ kind }) => kind).sort(bestFirst),
  byLength: groupIntoBuckets(posts, ({ text }) => classifyLength(text)),
  byTheme: groupIntoBuckets(
    posts.filter(({ at }) => Date.parse(at) <= themesKnownUntil),
    ({ theme }) => theme,
  ).sort(bestFirst),
  byCta: groupIntoBuckets(posts, ({ hasCta }) => (hasCta ? 'with' : 'without')),
})

/**
 * The limits belong to the longer class: 79 is short, 80 is medium, 200 is long.
 */
const classifyLength = ({ length }: string) => (length < 80 ? 'short' : length < 200 ? 'medium' : 'long')

const bestFirst = (a: InsightBucket, b: InsightBucket) => b.avg - a.avg

const averageEngagement = (posts: StatsPost[]): number =>
  posts.length > 0 ? roundHalfUp(sumEngagement(posts) / posts.length, 1) : 0

/**
 * Labels become text here, which is why numeric ones are converted back with `+` before sorting or
 * calculating.
 */
const createBucket = (label: string | number, posts: StatsPost[]): InsightBucket => ({
  label: String(label),
  avg: averageEngagement(posts),
  count: posts.length,
})

function groupIntoBuckets(
  posts: AccountPost[],
  labelOf: (post: AccountPost) => string | number,
): InsightBucket[] {
  const groups = new Map<string | number, AccountPost[]>()
  for (const post of posts) {
    const label = labelOf(post)
    const group = groups.get(label)
    if (group) group.push(post)
    else groups.set(label, [post])
  }
  return Array.from(groups, ([label, group]) => createBucket(label, group))
}
