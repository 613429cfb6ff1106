import { DAY_MS } from '../shared/durations.ts'
import { hashText } from './accounts/tokens.ts'
import type { Clock } from './clock.ts'

const MAX_KEYS = 50_000

interface Count {
  attempts: number
  endsAt: number
}

/** Daily limits end at midnight UTC, since people are told to come back tomorrow. */
export const endOfUtcDay = (now: number): number => (Math.floor(now / DAY_MS) + 1) * DAY_MS

/**
 * A rate limit for each name, such as an e-mail address. A count begins with the first attempt and expires after
 * `windowMs`. With a window of one day, it expires at midnight UTC.
 */
export class RateLimit {
  readonly #clock: Clock
  readonly #windowMs: number
  /** The oldest count first. */
  readonly #counts = new Map<string, Count>()

  constructor(clock: Clock, windowMs: number) {
    this.#clock = clock
    this.#windowMs = windowMs
  }

  /** If there have been `max` attempts already, returns false and counts nothing. */
  consume(name: string, max: number): boolean {
    if (!this.hasRoom(name, max)) return false
    const key = keyOf(name)
    const now = this.#clock.now()
    const count = this.#counts.get(key)
    if (count && count.endsAt > now) count.attempts++
    else {
      this.#counts.delete(key)
      this.#evict(now)
      const endsAt = this.#windowMs === DAY_MS ? endOfUtcDay(now) : now + this.#windowMs
      this.#counts.set(key, { attempts: 1, endsAt })
    }
    return true
  }

  hasRoom(name: string, max: number): boolean {
    const count = this.#counts.get(keyOf(name))
    return !count || count.endsAt <= this.#clock.now() || count.attempts < max
  }

  reset(name: string): void {
    this.#counts.delete(keyOf(name))
  }

  /** Drops expired counts and, if there are still too many, those with the fewest attempts. */
  #evict(now: number): void {
    for (const [key, { endsAt }] of this.#counts) {
      if (endsAt > now) break
      this.#counts.delete(key)
    }
    if (this.#counts.size < MAX_KEYS) return
    for (let tries = 1; this.#counts.size > MAX_KEYS / 2; tries++) {
      for (const [key, count] of this.#counts) {
        if (count.attempts === tries) this.#counts.delete(key)
        if (this.#counts.size <= MAX_KEYS / 2) break
      }
    }
  }
}

/** A hash, so that long names take no more memory than short ones. */
const keyOf = (name: string): string => hashText(name.trim().toLowerCase())
