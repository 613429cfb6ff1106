import { createHash } from 'node:crypto'
import { type DayMap, dayOf, type StatsPost } from '../../shared/channels/analytics.ts'
import type { Channel } from '../../shared/channels/channelHealth.ts'

/** What a platform knows of a post beside what it shows. */
export interface AccountPost extends StatsPost {
  kind: 'image' | 'video' | 'carousel' | 'post'
  theme: string
  hasCta: boolean
}

/** What a platform tells of an account. */
export interface AccountPast {
  followers: DayMap
  reach: DayMap
  /** The newest first. */
  posts: AccountPost[]
}

const DAY_MS = 86_400_000
const DAYS = 396

/** The same number from 0 to 1 for the same words, so that an account's past stays what it was. */
const chance = (...words: (string | number)[]): number =>
  createHash('sha256').update(words.join(' ')).digest().readUInt32BE() / 2 ** 32

/** The past of a sample account: it follows from the account's id and from its posts. */
export function accountPast({ id }: Channel, now: number): AccountPast {
  const posts: AccountPost[] = []
  const followers: DayMap = {}
  const reach: DayMap = {}
  let count = 300 + Math.round(chance(id) * 2500)
  for (let age = DAYS; age >= 0; age--) {
    const day = dayOf(now - age * DAY_MS)
    const interest = 0.6 + chance(id, day, 'interest')
    const isPosted = chance(id, day) < 0.4
    if (isPosted) {
      const likes = Math.round(count * 0.03 * interest)
      posts.unshift({
        text: 'Sample post',
        at: `${day}T${String(8 + Math.floor(chance(id, day, 'hour') * 12)).padStart(2, '0')}:00:00.000Z`,
        likes,
        comments: Math.round(likes / 9),
        reach: likes * 14,
        kind: 'image',
        theme: 'other',
        hasCta: false,
      })
    }
    count += Math.round(interest * (isPosted ? 4 : 1) - 1)
    followers[day] = count
    reach[day] = Math.round(count * 0.1 * interest * (isPosted ? 3 : 1))
  }
  return { followers, reach, posts }
}
