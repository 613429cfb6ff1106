import { normalizeWorkspace } from '../shared/workspaces/workspaces.ts'
import type { Records } from './documents/records.ts'

/** Whether a workspace is suspended, and what is switched on for it. */
export function standingOf(records: Records, workspace: string) {
  const { suspended, brindlemail, pages } = normalizeWorkspace(records.get(workspace), '')
  return { isSuspended: suspended === true, hasEmail: brindlemail === true, hasPages: pages === true }
}
