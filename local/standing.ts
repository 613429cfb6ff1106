import { type Records, workspaceOf } from './documents/records.ts'

/** A workspace's feature flags: whether it is suspended, and what is switched on for it. */
export function standingOf(records: Records, workspace: string) {
  const isOn = (flag: string) => records.field(workspace, flag) === true
  return { isSuspended: isOn('suspended'), hasEmail: isOn('brindlemail'), hasPages: isOn('pages') }
}

/**
 * Whether what people outside a workspace open, by the path of anything in it, leads nowhere: what a suspended business has
 * sent may do harm. They can still say no to its e-mails.
 */
export const isShutOff = (records: Records, path: string): boolean =>
  standingOf(records, workspaceOf(path)).isSuspended
