import { zoneOf } from '../shared/workspaces/workspaces.ts'
import type { RecordServices } from './services.ts'

/** The time zone that a workspace lives in. */
export const zoneIn = ({ records }: Pick<RecordServices, 'records'>, workspace: string): string =>
  zoneOf(records.readOrEmpty('workspaces', workspace))
