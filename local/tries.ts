import { hashOf } from './accounts/tokens.ts'
import type { Clock } from './clock.ts'

/** So much that nobody pushes a count out by trying others, and a few megabytes at most. */
const MOST_KEYS = 50_000

interface Count {
  tries: number
  endsAt: number
}

/** Counts what may not be done too often to one address. Each count begins with the first try, and ends by itself. */
export class Tries {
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
    const key = keyOf(name)
    const now = this.#clock.now()
    let count = this.#counts.get(key)
    if (!count || count.endsAt <= now) {
      this.#counts.delete(key)
      count = { tries: 0, endsAt: now + this.#lastsMs }
      this.#counts.set(key, count)
      this.#dropOld(now)
    }
    if (count.tries >= most) return false
    count.tries++
    return true
  }

  forget(name: string): void {
    this.#counts.delete(keyOf(name))
  }

  #dropOld(now: number): void {
    for (const [key, { endsAt }] of this.#counts) {
      if (endsAt > now && this.#counts.size <= MOST_KEYS) return
      this.#counts.delete(key)
    }
  }
}

/** Short, however long the name is. */
const keyOf = (name: string): string => hashOf(name.trim().toLowerCase())
