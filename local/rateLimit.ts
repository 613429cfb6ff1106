import type { Clock } from './clock.ts'

/** A rate limit for each name, such as an e-mail address. A count expires `windowMs` after the first attempt. */
export class RateLimit {
  readonly #clock: Clock
  readonly #windowMs: number
  readonly #max: number
  readonly #counts = new Map<string, { attempts: number; endsAt: number }>()

  constructor(clock: Clock, windowMs: number, max: number) {
    this.#clock = clock
    this.#windowMs = windowMs
    this.#max = max
  }

  /** Returns false if there have been too many attempts already. */
  consume(name: string): boolean {
    const now = this.#clock.now()
    const stored = this.#counts.get(name)
    const { attempts, endsAt } =
      stored && stored.endsAt > now ? stored : { attempts: 0, endsAt: now + this.#windowMs }
    if (attempts >= this.#max) return false
    this.#counts.set(name, { attempts: attempts + 1, endsAt })
    return true
  }

  reset(name: string): void {
    this.#counts.delete(name)
  }
}
