import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import { standingOf } from '../../standing.ts'
import { type Call, editorOf, refuseWith } from '../call.ts'
import { REFUSALS } from './refusals.ts'

/** The workspace that the call is for, if it may have pages. */
export function pagesEditorOf(call: Call): ReturnType<typeof editorOf> {
  const editor = editorOf(call)
  if (!standingOf(call.records, editor.workspace).hasPages) refuseWith(call, REFUSALS, 'off')
  return editor
}

/** The page, unless the operator has to look at it first. */
export function editablePage(call: Call, workspace: string, pageId: string): PageRecord {
  const page = call.records.readIn(workspace, 'pages', pageId) ?? refuseWith(call, REFUSALS, 'gone')
  if (page.takenDown) refuseWith(call, REFUSALS, 'takenDown')
  return page
}
