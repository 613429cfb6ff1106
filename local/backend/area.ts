import type { CommitTrigger } from '../documents/store.ts'
import type { Write } from '../documents/writes.ts'
import type { Route } from '../routes.ts'
import type { Job } from '../Scheduler.ts'
import type { Services } from '../services.ts'
import type { ArgumentReaders } from './argumentReaders.ts'
import type { OperationsOf } from './call.ts'

/** What one area of the product adds to the backend. `Contract` is the type of its operations in `shared/`. */
export interface Area<Contract = unknown> {
  operations: OperationsOf<Contract>
  arguments: ArgumentReaders<Contract>
  jobs?: (services: Services) => Job[]
  /** Returns the writes that delete what the area has stored about a deleted workspace outside of its own records. */
  cleanUpWorkspace?: (services: Services, workspace: string) => Write[]
  /** Functions that get the changes of every commit. The writes that they return become part of the commit. */
  commitTriggers?: (services: Services) => CommitTrigger[]
  /** Routes for visitors and for programs other than the client. */
  routes?: (services: Services) => Route[]
  /** Runs at each start, before the first request is answered, for example to repair stored data. */
  start?: (services: Services) => void
}
