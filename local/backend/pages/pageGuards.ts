import type { InWorkspace } from '../../../shared/arguments.ts'
import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import type { OfPage } from '../../../shared/pages/operations.ts'
import { standingOf } from '../../standing.ts'
import { type Call, refuseWith, requireEditor } from '../call.ts'
import { REFUSALS } from './refusals.ts'

/** Throws unless an editor calls and their workspace may have pages. */
export function requirePagesEditor(call: Call<InWorkspace>): ReturnType<typeof requireEditor> {
  const editor = requireEditor(call)
  if (!standingOf(call.records, editor.workspace).hasPages) refuseWith(call, REFUSALS, 'off')
  return editor
}

/** Throws unless the page exists and may be changed. The operator looks first at one that was taken down. */
export function requireEditablePage(call: Call<OfPage>, workspace: string): PageRecord {
  const page =
    call.records.readIn(workspace, 'pages', call.argument.pageId) ?? refuseWith(call, REFUSALS, 'gone')
  if (page.takenDown) refuseWith(call, REFUSALS, 'takenDown')
  return page
}
