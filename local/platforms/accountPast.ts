import { createHash } from 'node:crypto'
import { TZDate } from '@date-fns/tz'
import { type DayMap, dayOf, type StatsPost } from '../../shared/channels/analytics.ts'
import type { Channel } from '../../shared/channels/channelHealth.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { zoneOf } from '../../shared/workspaces/workspaces.ts'
import { type PublishedItem, permalinkOf, publishedTo } from '../publishing/published.ts'
import type { Services } from '../services.ts'
import { hasCallToAction, SAMPLE_CAPTIONS, themeOf } from './captions.ts'

/** What a platform knows of a post beside what it shows. */
export interface AccountPost extends StatsPost {
  reach: number
  kind: 'image' | 'video' | 'carousel' | 'post'
  theme: string
  hasCta: boolean
}

/** What a platform tells of an account. */
export interface AccountPast {
  /** The last thirteen months, day by day. */
  followers: DayMap
  reach: DayMap
  /** Those of the same months, the newest first. */
  posts: AccountPost[]
  /** All posts that the account ever had. */
  postCount: number
  /** How many followers are there at each hour of the day. */
  onlineFollowers: number[]
}

const DAY_MS = 86_400_000
const HOUR_MS = 3_600_000
const DAYS = 396

/** Every account is followed from here on, so that a day in the past stays what it was. */
const FIRST_DAY = Date.UTC(2024, 0, 1)

/** How many followers an account starts with, and what a post gets from them. */
const SIZES: Record<string, { followers: number; likes: number }> = {
  instagram: { followers: 700, likes: 1.4 },
  facebook: { followers: 500, likes: 0.7 },
  pinterest: { followers: 120, likes: 0.4 },
}
const OTHER_SIZE = { followers: 250, likes: 0.5 }

/** How likely a small business posts, from Monday on. */
const POSTING_DAYS = [0.5, 0.55, 0.4, 0.6, 0.55, 0.25, 0.2]
const POSTING_HOURS = [8, 11, 12, 15, 17, 18, 19]
const KINDS = ['image', 'image', 'carousel', 'video'] as const
const KIND_APPEAL = { image: 1, carousel: 1.15, video: 1.3, post: 0.7 }

/** The share of followers that is there, by the hour. */
const ONLINE = [
  0.1, 0.06, 0.03, 0.03, 0.03, 0.07, 0.2, 0.34, 0.36, 0.32, 0.33, 0.38, 0.46, 0.4, 0.35, 0.37, 0.42, 0.48,
  0.54, 0.62, 0.68, 0.63, 0.44, 0.22,
]

/** A post before anybody has seen it. */
interface FreshPost extends Pick<AccountPost, 'text' | 'kind' | 'permalink' | 'thumbnailUrl'> {
  seed: string
  at: TZDate
}

/**
 * The past of an account that no platform can be asked about: what went out through Brindlemark, before that sample
 * posts, and the followers and the reach that come of them.
 */
export function accountPast(services: Services, workspace: string, { id, platform }: Channel): AccountPast {
  const now = services.clock.now()
  const stored = services.records.get<{ timezone?: string; locale?: string }>(workspace)
  const captions = SAMPLE_CAPTIONS[stored?.locale === 'sv' ? 'sv' : 'en']
  const zone = zoneOf(stored)
  const seed = `${workspace}/channels/${id}`
  const size = SIZES[platform] ?? OTHER_SIZE

  let firstOwn = Number.POSITIVE_INFINITY
  const ownPosts = new Map<string, FreshPost[]>()
  for (const [path, item] of publishedTo(services, workspace, id)) {
    const post = ownPost(path, item, zone)
    const day = dayOf(post.at.getTime())
    ownPosts.set(day, [...(ownPosts.get(day) ?? []), post])
    firstOwn = Math.min(firstOwn, post.at.getTime())
  }

  const [startRoll, countRoll] = rolls(seed)
  const past: AccountPast = { followers: {}, reach: {}, posts: [], postCount: 0, onlineFollowers: [] }
  let followers = size.followers * (0.5 + startRoll)
  let postCount = Math.round(200 * countRoll)
  let echo = 0
  for (let day = FIRST_DAY; day <= now; day += DAY_MS) {
    const [moodRoll, gainRoll, reachRoll] = rolls(seed, day)
    // The captions take turns, so that none comes back within weeks.
    const sample = samplePost(seed, day, zone, captions[postCount % captions.length] ?? '')
    const hasSample = sample && sample.at.getTime() < Math.min(now, firstOwn)
    const fresh = [...(hasSample ? [sample] : []), ...(ownPosts.get(dayOf(day)) ?? [])]
    const posts = fresh.map((post) => seenPost(post, seed, size.likes * Math.sqrt(followers), now))
    const postReach = posts.reduce((sum, { reach }) => sum + reach, 0)
    const gained = posts.length * followers * 0.0018 * (0.5 + gainRoll)
    const mood = (moodRoll - 0.5) * Math.sqrt(followers) * 0.18
    followers = Math.max(0, followers * 0.9996 + gained + mood)
    postCount += posts.length
    if (day > now - DAYS * DAY_MS) {
      past.followers[dayOf(day)] = Math.round(followers)
      past.reach[dayOf(day)] = Math.round(followers * (0.04 + 0.04 * reachRoll) + 0.7 * postReach + echo)
      past.posts.push(...posts)
    }
    echo = 0.3 * postReach
  }
  past.posts.sort((a, b) => (a.at < b.at ? 1 : -1))
  return { ...past, postCount, onlineFollowers: ONLINE.map((share) => Math.round(share * followers)) }
}

function ownPost(path: string, { media, text, publishedAt }: PublishedItem, zone: string): FreshPost {
  const [first, second] = media
  return {
    seed: path,
    at: new TZDate(timestampMs(publishedAt), zone),
    text,
    kind: second ? 'carousel' : (first?.kind ?? 'post'),
    permalink: permalinkOf(path),
    thumbnailUrl: first?.kind === 'image' && first.url ? first.url : undefined,
  }
}

/** What the account posted on a day, if it did: less in summer and around Christmas, mostly at its usual hour. */
function samplePost(seed: string, day: number, zone: string, text: string): FreshPost | undefined {
  const date = new Date(day)
  const [year, month, dayOfMonth] = [date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()]
  const weekday = (date.getUTCDay() + 6) % 7
  const isQuiet = month === 6 || (month === 11 && dayOfMonth > 22)
  const [postRoll, usualRoll, hourRoll, minuteRoll, kindRoll] = rolls(seed, day, 'post')
  const [rateRoll] = rolls(seed, 'habits')
  const rate = (0.8 + 0.45 * rateRoll) * (isQuiet ? 0.4 : 1)
  if (postRoll >= (POSTING_DAYS[weekday] ?? 0) * rate) return undefined
  const hour = pick(POSTING_HOURS, usualRoll < 0.7 ? (rolls(seed, 'hours')[weekday] ?? 0) : hourRoll)
  return {
    seed: `${seed} ${day}`,
    at: new TZDate(year, month, dayOfMonth, hour, Math.floor(minuteRoll * 12) * 5, zone),
    text,
    kind: pick(KINDS, kindRoll),
  }
}

/** What people make of a post. `usual` is what one of the account's posts gets. */
function seenPost({ seed, at, text, kind, ...rest }: FreshPost, account: string, usual: number, now: number) {
  const [likesRoll, commentsRoll, reachRoll] = rolls(seed)
  const theme = themeOf(text)
  const hasCta = hasCallToAction(text)
  const hour = at.getHours()
  const hourAppeal = hour < 10 ? 0.85 : hour >= 17 && hour < 21 ? 1.25 : 1
  const dayAppeal = 0.75 + 0.5 * (rolls(account, 'days')[(at.getDay() + 6) % 7] ?? 0)
  const themeAppeal = 0.75 + 0.5 * rolls(account, theme)[0]
  // Most of them see it within two days.
  const seen = 1 - Math.exp((at.getTime() - now) / (18 * HOUR_MS))
  const likes = usual * KIND_APPEAL[kind] * hourAppeal * dayAppeal * themeAppeal * (0.6 + 0.8 * likesRoll)
  const comments = likes * (0.04 + 0.1 * commentsRoll) * (hasCta ? 1.4 : 1)
  return {
    ...rest,
    text,
    at: new Date(at.getTime()).toISOString(),
    kind,
    theme,
    hasCta,
    likes: Math.round(likes * seen),
    comments: Math.round(comments * seen),
    reach: Math.round(likes * (9 + 6 * reachRoll) * seen),
  }
}

/** Numbers from 0 to 1, always the same ones for the same words. */
function rolls(...words: (string | number)[]) {
  const digest = createHash('sha256').update(words.join(' ')).digest()
  const roll = (n: number) => digest.readUInt32BE(n * 4) / 2 ** 32
  return [roll(0), roll(1), roll(2), roll(3), roll(4), roll(5), roll(6), roll(7)] as const
}

const pick = <Item>(items: readonly Item[], roll: number): Item =>
  items[Math.floor(roll * items.length)] as Item
