import type { Accounts } from './accounts/accounts.ts'
import type { Clock } from './clock.ts'
import type { Records } from './documents/records.ts'
import type { DocumentStore } from './documents/store.ts'
import type { FileStore } from './files/store.ts'
import type { Outbox } from './outbox/outbox.ts'
import type { Secrets } from './secrets.ts'
import type { Workshop } from './workshop/workshop.ts'

/** Enough to read and write records at their time. */
export type RecordServices = Pick<Services, 'clock' | 'records'>

/** What a post needs to go out. */
export type PublishingServices = Pick<Services, 'clock' | 'records' | 'origin'>

/** Everything that the backend's operations work with. */
export interface Services {
  clock: Clock
  documents: DocumentStore
  records: Records
  accounts: Accounts
  files: FileStore
  outbox: Outbox
  secrets: Secrets
  /** Sends a post out, and resolves when its run has ended. */
  publish(postPath: string): Promise<void>
  workshop: Workshop
  /** The address that people open, for links in mails. */
  origin: string
}
