import { DAY_MS } from '../shared/durations.ts'
import { hashOf } from './accounts/tokens.ts'
import type { Clock } from './clock.ts'

/** A few megabytes. Beyond that, half of them go in one go. */
const MOST_KEYS = 50_000

interface Count {
  tries: number
  endsAt: number
}

/** People are told to come back tomorrow, and not a day after they began. */
export const endOfDay = (now: number): number => (Math.floor(now / DAY_MS) + 1) * DAY_MS

/**
 * A rate limit: counts what may not be done too often to one address. Each count begins with the first try, and ends by
 * itself: one for a day, with the day.
 */
export class RateLimit {
  readonly #clock: Clock
  readonly #lastsMs: number
  /** The oldest first. */
  readonly #counts = new Map<string, Count>()

  constructor(clock: Clock, lastsMs: number) {
    this.#clock = clock
    this.#lastsMs = lastsMs
  }

  /** Counts one more, unless there have been as many already. */
  take(name: string, most: number): boolean {
    if (!this.hasRoom(name, most)) return false
    const key = keyOf(name)
    const now = this.#clock.now()
    const count = this.#counts.get(key)
    if (count && count.endsAt > now) count.tries++
    else {
      this.#counts.delete(key)
      this.#makeRoom(now)
      const endsAt = this.#lastsMs === DAY_MS ? endOfDay(now) : now + this.#lastsMs
      this.#counts.set(key, { tries: 1, endsAt })
    }
    return true
  }

  /** Whether one more could be counted. */
  hasRoom(name: string, most: number): boolean {
    const count = this.#counts.get(keyOf(name))
    return !count || count.endsAt <= this.#clock.now() || count.tries < most
  }

  forget(name: string): void {
    this.#counts.delete(keyOf(name))
  }

  /** Whoever tries many others pushes out only those, since what has been tried least goes first. */
  #makeRoom(now: number): void {
    for (const [key, { endsAt }] of this.#counts) {
      if (endsAt > now) break
      this.#counts.delete(key)
    }
    if (this.#counts.size < MOST_KEYS) return
    for (let tries = 1; this.#counts.size > MOST_KEYS / 2; tries++) {
      for (const [key, count] of this.#counts) {
        if (count.tries === tries) this.#counts.delete(key)
        if (this.#counts.size <= MOST_KEYS / 2) break
      }
    }
  }
}

/** Short, however long the name is. */
const keyOf = (name: string): string => hashOf(name.trim().toLowerCase())
