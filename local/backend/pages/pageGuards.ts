/*
 * Guards for page operations that return what they have checked, so that an operation can go on
 * with it. `requirePagesEditor` yields the workspace that `requireEditablePage` needs.
 */
import type { InWorkspace } from '../../../shared/arguments.ts'
import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import type { OfPage } from '../../../shared/pages/operations.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { type Call, refuseWith, requireEditor } from '../call.ts'
import { REFUSALS } from './refusals.ts'

export function requirePagesEditor(call: Call<InWorkspace>): ReturnType<typeof requireEditor> {
  const editor = requireEditor(call)
  // Comes after the editor check, which supplies the workspace whose flags are read.
  if (!getWorkspaceFlags(call.records, editor.workspace).hasPages) refuseWith(call, REFUSALS, 'off')
  return editor
}

export function requireEditablePage(call: Call<OfPage>, workspace: string): PageRecord {
  const page =
    call.records.readIn(workspace, 'pages', call.argument.pageId) ?? refuseWith(call, REFUSALS, 'gone')
  // A page that was taken down is closed to its editors, even for deletion, until the operator
  // puts it back.
  if (page.takenDown) refuseWith(call, REFUSALS, 'takenDown')
  return page
}
