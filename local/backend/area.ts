import type { Job } from '../background.ts'
import type { Follower } from '../documents/store.ts'
import type { Write } from '../documents/writes.ts'
import type { Route } from '../routes.ts'
import type { Services } from '../services.ts'
import type { ArgumentReaders } from './argumentReaders.ts'
import type { OperationsOf } from './call.ts'

/** What one area of the product brings to the backend. `Contract` is the type of its operations in `shared/`. */
export interface Area<Contract = unknown> {
  operations: OperationsOf<Contract>
  /** How their arguments are read. */
  arguments: ArgumentReaders<Contract>
  /** What the backend does there by itself. */
  jobs?: (services: Services) => Job[]
  /** Removes what it keeps for a workspace outside of it, after that has been deleted. */
  removeKept?: (services: Services, workspace: string) => Write[]
  /** What it adds to other people's writes, in the same commit. */
  followers?: (services: Services) => Follower[]
  /** Where it answers people and programs that are no clients. */
  addresses?: (services: Services) => Route[]
  /** What it puts right at each start, before anybody is answered. */
  start?: (services: Services) => void
}
