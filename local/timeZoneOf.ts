/*
 * Reads the workspace's record and lets `zoneOf` derive the time zone from it.
 */
import { zoneOf } from '../shared/workspaces/workspaces.ts'
import type { Records } from './documents/records.ts'

export const timeZoneOf = (records: Records, workspace: string): string =>
  zoneOf(records.readOrEmpty('workspaces', workspace))
