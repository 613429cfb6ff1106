import { setMaxListeners } from 'node:events'
import type { StoredDocument } from './documents/document.ts'
import { GoneError, type RecordData, workspaceOf } from './documents/records.ts'
import { decodeFields } from './documents/values.ts'
import { inOneStep, Work } from './documents/work.ts'
import type { Services } from './services.ts'

/** Something that the backend does by itself, for one record at a time. */
export interface Job {
  /** The records that it is for. */
  path: RegExp
  /**
   * The point in time at which the record needs it next, in milliseconds since 1970; undefined when it does not. This is
   * asked at the start and after every write to the record, whoever writes. So `run` has to note there what it has done,
   * or it runs again at the next write or start.
   */
  dueAt(record: RecordData, path: string): number | undefined
  /** Long work breaks off when the backend stops, and is asked for again at the next start. */
  run(path: string, stopping: AbortSignal): Promise<void>
  /** For heavy work: the next record waits until the one before is done. */
  oneByOne?: boolean
}

/** Removes each of these records when its time is over. */
export const removalJob = (
  { records }: Pick<Services, 'records'>,
  path: RegExp,
  endOf: (record: RecordData) => number,
): Job => ({
  path,
  dueAt: endOf,
  async run(one) {
    records.remove(one)
  },
})

const TICK_MS = 250
const AFTER_FAILURE_MS = 30_000

/** The scheduler: runs each job when its record says that it is due, also what was left over at the last stop. */
export class Background {
  readonly #services: Services
  readonly #jobs: Job[]
  readonly #due = new Map<string, { job: Job; path: string; at: number }>()
  readonly #running = new Map<string, Promise<void>>()
  readonly #busy = new Set<Job>()
  /** What has failed at its last try. */
  readonly #failed = new Set<string>()
  /** Where thousands of jobs are due at one moment, workspaces take turns. */
  readonly #beginnings = new Work(undefined, Infinity)
  readonly #stopping = new AbortController()
  readonly #stopWatching: () => void
  readonly #timer: NodeJS.Timeout
  readonly #tellOf: (path: string, error: unknown) => void

  /** `tellOf` hears of each job that fails again when it is tried once more. */
  constructor(services: Services, jobs: Job[], tellOf: (path: string, error: unknown) => void = () => {}) {
    this.#services = services
    this.#tellOf = tellOf
    // Every job that waits listens.
    setMaxListeners(0, this.#stopping.signal)
    this.#jobs = jobs
    for (const document of services.documents.all()) this.#plan(document.path, document)
    this.#stopWatching = services.documents.onCommit(({ changes }) => {
      for (const { path, after } of changes) this.#plan(path, after)
    })
    this.#timer = setInterval(() => this.#tick(), TICK_MS)
  }

  /** Waits for the jobs that are running. */
  async stop(): Promise<void> {
    clearInterval(this.#timer)
    this.#stopWatching()
    this.#stopping.abort()
    await Promise.all(this.#running.values())
  }

  #plan(path: string, document: StoredDocument | undefined): void {
    for (const [index, job] of this.#jobs.entries()) {
      if (!job.path.test(path)) continue
      const key = `${index} ${path}`
      const at = document && this.#timeOf(job, document)
      if (at === undefined) {
        this.#due.delete(key)
        this.#failed.delete(key)
      } else this.#due.set(key, { job, path, at })
    }
  }

  /** One record that can't be understood stops nobody else's. */
  #timeOf(job: Job, { path, fields }: StoredDocument): number | undefined {
    try {
      return job.dueAt(decodeFields(fields), path)
    } catch (error) {
      console.error(`[local] ${path}`, error)
      return undefined
    }
  }

  #tick(): void {
    const now = this.#services.clock.now()
    for (const [key, { job, path, at }] of this.#due) {
      if (at > now || this.#running.has(key) || this.#busy.has(job)) continue
      if (job.oneByOne) this.#busy.add(job)
      const begin = async () => {
        // Somebody may have put it off while others had their turn.
        const isDue = (this.#due.get(key)?.at ?? Infinity) <= this.#services.clock.now()
        if (this.#stopping.signal.aborted || !isDue) return
        this.#due.delete(key)
        // Nothing goes on in a workspace that is being deleted.
        if (this.#services.records.hasHome(path)) await job.run(path, this.#stopping.signal)
      }
      const run = this.#beginnings
        .do(workspaceOf(path), inOneStep(begin))
        .then(() => void this.#failed.delete(key))
        .catch((error) => {
          if (error instanceof GoneError) return
          console.error(`[local] ${path}`, error)
          const document = this.#services.documents.get(path)
          const next = document && this.#timeOf(job, document)
          if (next === undefined) return
          this.#due.set(key, { job, path, at: Math.max(next, now + AFTER_FAILURE_MS) })
          if (this.#failed.has(key)) this.#tellOf(path, error)
          this.#failed.add(key)
        })
        // There is no room on the disk to tell of it.
        .catch((error) => console.error('[local] A failure could not be told', error))
        .finally(() => {
          this.#running.delete(key)
          this.#busy.delete(job)
        })
      this.#running.set(key, run)
    }
  }
}
