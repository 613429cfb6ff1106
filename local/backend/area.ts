import type { Follower } from '../documents/store.ts'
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
  /** Work that runs by itself, at a time or every night. */
  jobs?: (services: Services) => Job[]
  /** After a workspace has been deleted: deletes what the area stores about it outside of its own records. */
  cleanUpWorkspace?: (services: Services, workspace: string) => Write[]
  /** Add writes to the commits of others. */
  followers?: (services: Services) => Follower[]
  /** Routes for visitors and for programs other than the client. */
  routes?: (services: Services) => Route[]
  /** Repairs stored data at each start, before the first request is answered. */
  start?: (services: Services) => void
}
