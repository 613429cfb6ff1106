import type { CommitTrigger } from '../documents/store.ts'
import type { Write } from '../documents/writes.ts'
import type { Route } from '../routes.ts'
import type { Job } from '../Scheduler.ts'
import type { Services } from '../services.ts'
import type { ArgumentReaders } from './argumentReaders.ts'
import type { OperationsOf } from './call.ts'

/**
 * What one area of the product, such as `mail`, adds to the backend. `Contract` is the type of its operations in
 * `shared/`, such as `PageOperations`.
 */
export interface Area<Contract = unknown> {
  operations: OperationsOf<Contract>
  arguments: ArgumentReaders<Contract>
  jobs?: (services: Services) => Job[]
  /**
   * Called when a workspace is deleted. Returns the writes that remove the workspace's data outside of `workspaces/…`,
   * such as the public codes of its forms.
   */
  cleanUpWorkspace?: (services: Services, workspace: string) => Write[]
  /** A `CommitTrigger` can add writes to the commit that it is called for. */
  commitTriggers?: (services: Services) => CommitTrigger[]
  /** HTTP endpoints other than the operations, such as a webhook. */
  routes?: (services: Services) => Route[]
  start?: (services: Services) => void
}
