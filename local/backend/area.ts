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
  /** Returns the writes that delete what is stored about a deleted workspace outside of its own path. */
  cleanUpWorkspace?: (services: Services, workspace: string) => Write[]
  /** The writes that a `CommitTrigger` returns become part of the commit. */
  commitTriggers?: (services: Services) => CommitTrigger[]
  /** HTTP endpoints other than the operations, such as a webhook. */
  routes?: (services: Services) => Route[]
  start?: (services: Services) => void
}
