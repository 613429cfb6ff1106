/*
 * Opens an operator's call about one workspace. The operator check comes first, then the
 * workspace's record is read, and a missing record goes to `refuseWith` as `gone`.
 */
import type { InWorkspace } from '../../../shared/arguments.ts'
import type { RecordData } from '../../documents/records.ts'
import { type Call, refuseWith, requireOperator } from '../call.ts'
import { buildLogWrite } from './adminLog.ts'
import { REFUSALS } from './refusals.ts'
import type { SummaryKind } from './summaries.ts'

export function requireWorkspace(call: Call<InWorkspace>) {
  const { uid } = requireOperator(call)
  const { wsId } = call.argument
  const workspace = `workspaces/${wsId}`
  return {
    uid,
    wsId,
    workspace,
    record: call.records.read('workspaces', workspace) ?? refuseWith(call, REFUSALS, 'gone'),
    // Fills in the workspace and the operator's `uid`, so callers pass only the kind and its data.
    buildLogWrite: (kind: SummaryKind, data?: RecordData) =>
      buildLogWrite(call, { workspace, kind, data, by: uid }),
  }
}
