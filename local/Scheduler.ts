import { setMaxListeners } from 'node:events'
import type { StoredDocument } from './documents/document.ts'
import { GoneError, type RecordData } from './documents/records.ts'
import { decodeFields } from './documents/values.ts'
import type { Services } from './services.ts'

export interface Job {
  path: RegExp
  /**
   * When the job is next due for this record, in milliseconds since 1970, or undefined if it isn't. Called at the
   * server's start, after every write to the record and after a failed run.
   *
   * A successful `run` must delete the record, or change it so that `dueAt` returns a later time or undefined.
   * Otherwise the job runs again after the next start or write.
   */
  dueAt(record: RecordData, path: string): number | undefined
  /** When the server stops, it aborts `stopping` and waits for this promise. Long work must end then. */
  run(path: string, stopping: AbortSignal): Promise<void>
}

const TICK_MS = 250
const RETRY_DELAY_MS = 30_000

/** Jobs that became due while the server was stopped run at its next start. */
export class Scheduler {
  readonly #services: Services
  readonly #jobs: Job[]
  readonly #due = new Map<string, { job: Job; path: string; at: number }>()
  readonly #running = new Map<string, Promise<void>>()
  readonly #failed = new Set<string>()
  readonly #stopping = new AbortController()
  readonly #unsubscribe: () => void
  readonly #timer: NodeJS.Timeout
  readonly #onRepeatedFailure: (path: string, error: unknown) => void

  constructor(
    services: Services,
    jobs: Job[],
    onRepeatedFailure: (path: string, error: unknown) => void = () => {},
  ) {
    this.#services = services
    this.#onRepeatedFailure = onRepeatedFailure
    // Every running job may listen to the signal, and Node would warn about more than ten listeners.
    setMaxListeners(0, this.#stopping.signal)
    this.#jobs = jobs
    for (const document of services.documents.all()) this.#schedule(document.path, document)
    this.#unsubscribe = services.documents.onCommit(({ changes }) => {
      for (const { path, after } of changes) this.#schedule(path, after)
    })
    this.#timer = setInterval(() => this.#tick(), TICK_MS)
  }

  async stop(): Promise<void> {
    clearInterval(this.#timer)
    this.#unsubscribe()
    this.#stopping.abort()
    await Promise.all(this.#running.values())
  }

  #schedule(path: string, document: StoredDocument | undefined): void {
    for (const [index, job] of this.#jobs.entries()) {
      if (!job.path.test(path)) continue
      const key = `${index} ${path}`
      const at = document && this.#findDueTime(job, document)
      if (at === undefined) {
        this.#due.delete(key)
        this.#failed.delete(key)
      } else this.#due.set(key, { job, path, at })
    }
  }

  /** Undefined also if `dueAt` throws, so that one unreadable record doesn't stop all jobs. */
  #findDueTime(job: Job, { path, fields }: StoredDocument): number | undefined {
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
      if (at > now || this.#running.has(key)) continue
      this.#due.delete(key)
      const runJob = async () => {
        if (this.#services.records.hasWorkspace(path)) await job.run(path, this.#stopping.signal)
      }
      const run = runJob()
        .then(() => void this.#failed.delete(key))
        .catch((error) => {
          if (error instanceof GoneError) return
          console.error(`[local] ${path}`, error)
          const document = this.#services.documents.get(path)
          const nextDueAt = document && this.#findDueTime(job, document)
          if (nextDueAt === undefined) return
          this.#due.set(key, { job, path, at: Math.max(nextDueAt, now + RETRY_DELAY_MS) })
          if (this.#failed.has(key)) this.#onRepeatedFailure(path, error)
          this.#failed.add(key)
        })
        .catch((error) => console.error('[local] A failure could not be told', error))
        .finally(() => this.#running.delete(key))
      this.#running.set(key, run)
    }
  }
}
