/*
 * Describes the set of services that handlers, jobs and test helpers receive as one object. It has
 * types only, so importing it loads none of the services when the program runs.
 */
import type { Accounts } from './accounts/accounts.ts'
import type { Clock } from './clock.ts'
import type { Records } from './documents/records.ts'
import type { DocumentStore } from './documents/store.ts'
import type { FileStore } from './files/store.ts'
import type { Outbox } from './outbox/outbox.ts'
import type { Secrets } from './secrets.ts'
import type { TaskWorker } from './workers/TaskWorker.ts'

/**
 * For code that needs just the time and the records: a caller can pass these two without building
 * the rest.
 */
export type RecordServices = Pick<Services, 'clock' | 'records'>

export type PublishingServices = Pick<Services, 'clock' | 'records' | 'origin'>

export interface Services {
  clock: Clock
  documents: DocumentStore
  records: Records
  accounts: Accounts
  files: FileStore
  outbox: Outbox
  secrets: Secrets
  /** Resolves when the attempt to publish has ended. The post's record then has the result. */
  publish(postPath: string): Promise<void>
  taskWorker: TaskWorker
  origin: string
}
