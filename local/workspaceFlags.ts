/*
 * Reads a workspace's switches from its record. Only a stored `true` counts as on, so a missing
 * field or the text "true" is off.
 */
import { type Records, workspaceOf } from './documents/records.ts'

export function getWorkspaceFlags(records: Records, workspace: string) {
  const isOn = (flag: string) => records.field(workspace, flag) === true
  return { isSuspended: isOn('suspended'), hasEmail: isOn('brindlemail'), hasPages: isOn('pages') }
}

/** `path` is that of any record in the workspace. */
export const isWorkspaceSuspended = (records: Records, path: string): boolean =>
  getWorkspaceFlags(records, workspaceOf(path)).isSuspended
