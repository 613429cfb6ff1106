import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import { standingOf } from '../../standing.ts'
import { type Call, refuseWith, requireEditor } from '../call.ts'
import { REFUSALS } from './refusals.ts'

/** Throws unless an editor calls and their workspace may have pages. */
export function requirePagesEditor(call: Call): ReturnType<typeof requireEditor> {
  const editor = requireEditor(call)
  if (!standingOf(call.records, editor.workspace).hasPages) refuseWith(call, REFUSALS, 'off')
  return editor
}

/** The page, unless the operator has to look at it first. */
export function editablePage(call: Call, workspace: string, pageId: string): PageRecord {
  const page = call.records.readIn(workspace, 'pages', pageId) ?? refuseWith(call, REFUSALS, 'gone')
  if (page.takenDown) refuseWith(call, REFUSALS, 'takenDown')
  return page
}
