import type { InWorkspace } from '../../../shared/arguments.ts'
import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import type { OfPage } from '../../../shared/pages/operations.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { type Call, refuseWith, requireEditor } from '../call.ts'
import { REFUSALS } from './refusals.ts'

/** Throws unless the caller is an editor and the workspace may have pages. */
export function requirePagesEditor(call: Call<InWorkspace>): ReturnType<typeof requireEditor> {
  const editor = requireEditor(call)
  if (!getWorkspaceFlags(call.records, editor.workspace).hasPages) refuseWith(call, REFUSALS, 'off')
  return editor
}

/** Throws if the page doesn't exist, or was taken down and awaits the operator's review. */
export function requireEditablePage(call: Call<OfPage>, workspace: string): PageRecord {
  const page =
    call.records.readIn(workspace, 'pages', call.argument.pageId) ?? refuseWith(call, REFUSALS, 'gone')
  if (page.takenDown) refuseWith(call, REFUSALS, 'takenDown')
  return page
}
