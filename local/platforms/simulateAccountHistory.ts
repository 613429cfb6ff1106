import { hash } from 'node:crypto'
import { tzOffset } from '@date-fns/tz'
import { type DayMap, formatUtcDay, type StatsPost } from '../../shared/channels/analytics.ts'
import type { Channel } from '../../shared/channels/channelHealth.ts'
import { DAY_MS, HOUR_MS, MINUTE_MS } from '../../shared/durations.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { zoneOf } from '../../shared/workspaces/workspaces.ts'
import { mainLanguageOf } from '../language.ts'
import {
  getItemKind,
  getThumbnailUrl,
  listPublishedItems,
  type PublishedItem,
  permalinkOf,
} from '../publishing/publishedItem.ts'
import type { Services } from '../services.ts'
import { detectTheme, hasCallToAction, SAMPLE_CAPTIONS } from './sampleCaptions.ts'

export interface AccountPost extends StatsPost {
  reach: number
  kind: 'image' | 'video' | 'carousel' | 'post'
  theme: string
  hasCta: boolean
  /** 0 is Monday. This and `hour` are in the workspace's time zone. */
  weekday: number
  hour: number
}

interface AccountHistory {
  /** The number of followers by day, for the last 13 months. */
  followers: DayMap
  /** How many people the account reached, by day, for the last 13 months. */
  reach: DayMap
  /** Posts of the last 13 months, newest first. */
  posts: AccountPost[]
  /** Counts older posts too. */
  postCount: number
  /** By hour of the day. */
  onlineFollowers: number[]
  totals7d: { profileViews: number; accountsEngaged: number }
  monthlyViews: number
}

const HISTORY_DAYS = 396

/** Every simulation starts on this day. If it started a fixed time ago instead, past numbers would change every day. */
const FIRST_DAY = Date.UTC(2024, 0, 1)

/**
 * For each platform, roughly how many followers an account has on the first day, and a factor for the likes of its
 * posts.
 */
const SIZES: Record<string, { followers: number; likes: number }> = {
  instagram: { followers: 700, likes: 1.25 },
  facebook: { followers: 500, likes: 0.7 },
  pinterest: { followers: 120, likes: 0.4 },
}
const OTHER_SIZE = { followers: 250, likes: 0.5 }

/** Roughly the probability of a post on each weekday, from Monday on. */
const POSTING_DAYS = [0.5, 0.55, 0.4, 0.6, 0.55, 0.25, 0.2]
const POSTING_HOURS = [8, 11, 12, 15, 17, 18, 19]
const KINDS = ['image', 'image', 'carousel', 'video'] as const
const KIND_APPEAL = { image: 1, carousel: 1.15, video: 1.3, post: 0.7 }

const THEME_APPEAL: Record<string, number> = { behind_scenes: 1.25, community: 1.2, offer: 0.75, event: 0.9 }

const ONLINE_SHARES = [
  0.05, 0.03, 0.01, 0.01, 0.01, 0.04, 0.1, 0.17, 0.18, 0.16, 0.17, 0.19, 0.23, 0.2, 0.17, 0.18, 0.21, 0.24,
  0.27, 0.31, 0.34, 0.32, 0.22, 0.11,
]

interface PostWithoutEngagement
  extends Pick<AccountPost, 'text' | 'kind' | 'weekday' | 'hour' | 'permalink' | 'thumbnailUrl'> {
  seed: string
  time: number
}

/** An account's random traits, from 0 to 1. `rate` decides how often it posts. */
interface Habits {
  rate: number
  /** By weekday, from Monday on: `hours` decides when the account usually posts, `days` how well its posts do. */
  hours: readonly number[]
  days: readonly number[]
}

/** Contains the posts that were published through Brindlemark. Invented posts are all older than the first of these. */
export function simulateAccountHistory(
  services: Services,
  workspace: string,
  { id, platform }: Channel,
): AccountHistory {
  const now = services.clock.now()
  const stored = services.records.readOrEmpty('workspaces', workspace)
  const captions = SAMPLE_CAPTIONS[mainLanguageOf(services.records, workspace)]
  const zone = zoneOf(stored)
  const size = SIZES[platform] ?? OTHER_SIZE
  const [sizeFactor, rate] = pseudoRandomNumbers(id)
  const habits: Habits = {
    rate,
    hours: pseudoRandomNumbers(id, 'hours'),
    days: pseudoRandomNumbers(id, 'days'),
  }
  const publishedPosts = listPublishedItems(services, workspace, id).map(([path, item]) =>
    toPostWithoutEngagement(path, item, zone),
  )
  const firstPublishedAt = Math.min(now, ...publishedPosts.map(({ time }) => time))

  const history: Pick<AccountHistory, 'followers' | 'reach' | 'posts'> = {
    followers: {},
    reach: {},
    posts: [],
  }
  let followers = size.followers * (0.5 + sizeFactor)
  let postCount = 0
  let reachFromDayBefore = 0
  for (let time = FIRST_DAY; time <= now; time += DAY_MS) {
    const day = formatUtcDay(time)
    const [mood, growth, interest, ...postRolls] = pseudoRandomNumbers(id, day)
    const text = captions[postCount % captions.length] ?? ''
    const sample = createSamplePost(`${id} ${day}`, time, zone, text, habits, postRolls)
    const postsOfDay = publishedPosts.filter((post) => post.time >= time && post.time < time + DAY_MS)
    if (sample && sample.time < firstPublishedAt) postsOfDay.push(sample)
    postCount += postsOfDay.length
    const gained = postsOfDay.length * followers * 0.0018 * (0.5 + growth)
    followers = Math.max(0, followers * 0.9996 + gained + (mood - 0.5) * Math.sqrt(followers) * 0.18)
    if (time <= now - HISTORY_DAYS * DAY_MS) continue

    const typicalLikes = size.likes * Math.sqrt(followers)
    const posts = postsOfDay.map((post) => addEngagement(post, typicalLikes, habits, now))
    const postReach = sumOf(posts.map(({ reach }) => reach))
    history.followers[day] = Math.round(followers)
    history.reach[day] = Math.round(
      followers * (0.04 + 0.04 * interest) + 0.7 * postReach + reachFromDayBefore,
    )
    history.posts.push(...posts)
    reachFromDayBefore = 0.3 * postReach
  }
  history.posts.sort((a, b) => (a.at < b.at ? 1 : -1))
  const sumReach = (days: number) => sumOf(Object.values(history.reach).slice(-days))
  return {
    ...history,
    postCount,
    onlineFollowers: ONLINE_SHARES.map((share) => Math.round(share * followers)),
    totals7d: {
      profileViews: Math.round(sumReach(7) * 0.06),
      accountsEngaged: Math.round(sumReach(7) * 0.09),
    },
    monthlyViews: sumReach(30) * 7,
  }
}

function toPostWithoutEngagement(path: string, item: PublishedItem, zone: string): PostWithoutEngagement {
  const { text, publishedAt } = item
  const time = timestampMs(publishedAt)
  const local = new Date(time + tzOffset(zone, new Date(time)) * MINUTE_MS)
  return {
    seed: path,
    time,
    weekday: weekdayOf(local),
    hour: local.getUTCHours(),
    text,
    kind: getItemKind(item),
    permalink: permalinkOf(path),
    thumbnailUrl: getThumbnailUrl(item),
  }
}

function createSamplePost(
  seed: string,
  day: number,
  zone: string,
  text: string,
  { rate, hours }: Habits,
  [posting = 0, hourRoll = 0, otherHour = 0, minute = 0, kind = 0]: number[],
): PostWithoutEngagement | undefined {
  const date = new Date(day)
  const weekday = weekdayOf(date)
  const isQuiet = date.getUTCMonth() === 6 || (date.getUTCMonth() === 11 && date.getUTCDate() > 22)
  const likelihood = (POSTING_DAYS[weekday] ?? 0) * (0.8 + 0.45 * rate) * (isQuiet ? 0.4 : 1)
  if (posting >= likelihood) return undefined
  const hour = pickByRoll(POSTING_HOURS, hourRoll < 0.7 ? (hours[weekday] ?? 0) : otherHour)
  const minutes = hour * 60 + Math.floor(minute * 12) * 5 - tzOffset(zone, date)
  return { seed, time: day + minutes * MINUTE_MS, weekday, hour, text, kind: pickByRoll(KINDS, kind) }
}

function addEngagement(
  { seed, time, ...post }: PostWithoutEngagement,
  typicalLikes: number,
  { days }: Habits,
  now: number,
): AccountPost {
  const { text, kind, weekday, hour } = post
  const [liking, commenting, reaching] = pseudoRandomNumbers(seed)
  const theme = detectTheme(text)
  const hasCta = hasCallToAction(text)
  const hourAppeal = hour < 10 ? 0.85 : hour >= 17 && hour < 21 ? 1.25 : 1
  const dayAppeal = 0.75 + 0.5 * (days[weekday] ?? 0)
  // Most people see a post within two days.
  const shareSeen = 1 - Math.exp((time - now) / (18 * HOUR_MS))
  const likes =
    typicalLikes *
    KIND_APPEAL[kind] *
    hourAppeal *
    dayAppeal *
    (THEME_APPEAL[theme] ?? 1) *
    (0.6 + 0.8 * liking) *
    shareSeen
  return {
    ...post,
    at: new Date(time).toISOString(),
    theme,
    hasCta,
    likes: Math.round(likes),
    comments: Math.round(likes * (0.04 + 0.1 * commenting) * (hasCta ? 1.4 : 1)),
    reach: Math.round(likes * (9 + 6 * reaching)),
  }
}

/** Pseudo-random numbers from 0 to 1. The same words always give the same numbers. */
function pseudoRandomNumbers(...words: string[]) {
  const digest = hash('sha256', words.join(' '), 'buffer')
  const roll = (n: number) => digest.readUInt32BE(n * 4) / 2 ** 32
  return [roll(0), roll(1), roll(2), roll(3), roll(4), roll(5), roll(6), roll(7)] as const
}

const pickByRoll = <Item>(items: readonly Item[], roll: number): Item =>
  items[Math.floor(roll * items.length)] as Item

const sumOf = (numbers: number[]): number => numbers.reduce((sum, number) => sum + number, 0)

/** 0 is Monday. */
const weekdayOf = (date: Date): number => (date.getUTCDay() + 6) % 7
