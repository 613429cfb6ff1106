import { MINUTE_MS } from '../../shared/durations.ts'
import { afterNewConnections } from '../newConnections.ts'
import { StatusError } from '../status.ts'

/** Long work in small steps, so that other work can run in between. */
export type Steps<Result = void> = Generator<void, Result>

export function* asSingleStep<Result>(task: () => Result): Steps<Result> {
  yield
  return task()
}

interface Job {
  steps: Steps<unknown>
  resolve: (result: never) => void
  reject: (error: unknown) => void
}

/** The length of a turn: how long all jobs together may block the event loop at a time. */
const TURN_MS = 10
/** How long one person's jobs may run within a minute. */
const MAX_MS_PER_MINUTE = 30_000

/**
 * A fair scheduler. Each person's jobs run in order. After each job, or a part of a long one, the next person's job
 * runs.
 */
export class FairQueue {
  readonly #turnMs: number
  readonly #maxMsPerMinute: number
  readonly #maxWaiting: number
  /** The first person in the map is next. */
  readonly #waiting = new Map<unknown, Job[]>()
  #isRunning = false
  /** 0 if a new turn may begin. */
  #turnEndsAt = 0
  readonly #usedMs = new Map<unknown, number>()
  #minuteEndsAt = 0

  /** `maxWaiting` is how many jobs of one person may be queued. Limit it for jobs that hold much memory. */
  constructor(turnMs = TURN_MS, maxMsPerMinute = MAX_MS_PER_MINUTE, maxWaiting = Number.POSITIVE_INFINITY) {
    this.#turnMs = turnMs
    this.#maxMsPerMinute = maxMsPerMinute
    this.#maxWaiting = maxWaiting
  }

  /** Rejects if the person has too many queued jobs, or has used up their time for this minute. */
  run<Result>(person: unknown, steps: Steps<Result>): Promise<Result> {
    return new Promise((resolve, reject) => {
      const job = { steps, resolve, reject }
      const jobs = this.#waiting.get(person)
      if (jobs && jobs.length >= this.#maxWaiting) return reject(createRateLimitError())
      if (jobs) jobs.push(job)
      else this.#waiting.set(person, [job])
      this.#runTurn()
    })
  }

  #runTurn(): void {
    // A job that adds another one calls `#runTurn` while it runs.
    if (this.#isRunning) return
    this.#isRunning = true
    if (this.#turnEndsAt === 0) this.#beginTurn()
    for (const [person, jobs] of this.#waiting) {
      const begunAt = performance.now()
      if (begunAt >= this.#turnEndsAt) break
      if (this.#timeUsedBy(person) > this.#maxMsPerMinute)
        for (const { reject } of jobs.splice(0)) reject(createRateLimitError())
      else this.#runJob(jobs)
      this.#usedMs.set(person, this.#timeUsedBy(person) + performance.now() - begunAt)
      // Moves the person to the end of the map, so that this loop comes back to them after all others.
      this.#waiting.delete(person)
      if (jobs.length > 0) this.#waiting.set(person, jobs)
    }
    this.#isRunning = false
  }

  #beginTurn(): void {
    const now = performance.now()
    this.#turnEndsAt = now + this.#turnMs
    if (now >= this.#minuteEndsAt) {
      this.#usedMs.clear()
      this.#minuteEndsAt = now + MINUTE_MS
    }
    afterNewConnections(() => {
      this.#turnEndsAt = 0
      if (this.#waiting.size > 0) this.#runTurn()
    })
  }

  #runJob(jobs: Job[]): void {
    const { steps, resolve, reject } = jobs[0] as Job
    try {
      do {
        const { done, value } = steps.next()
        if (!done) continue
        jobs.shift()
        resolve(value as never)
        return
      } while (performance.now() < this.#turnEndsAt)
    } catch (error) {
      jobs.shift()
      reject(error)
    }
  }

  #timeUsedBy(person: unknown): number {
    return this.#usedMs.get(person) ?? 0
  }
}

export const createRateLimitError = () =>
  new StatusError('RESOURCE_EXHAUSTED', 'You have asked for too much at once. Try again in a minute.')
