import type { RecordData } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { type Call, givenId, refuseWith, requireOperator } from '../call.ts'
import { logWrite } from './adminLog.ts'
import { REFUSALS } from './refusals.ts'
import type { SummaryKind } from './summaries.ts'

/** Throws unless an operator calls and the workspace that the call names exists. */
export function requireWorkspace(call: Call) {
  const { uid } = requireOperator(call)
  const wsId = givenId(call, 'wsId')
  const workspace = `workspaces/${wsId}`
  return {
    uid,
    wsId,
    workspace,
    record: call.records.read('workspaces', workspace) ?? refuseWith(call, REFUSALS, 'gone'),
    /** Notes what has been done. */
    done: (kind: SummaryKind, data?: RecordData) => logWrite(call, { workspace, kind, data, by: uid }),
  }
}

export function flagIn({ argument }: Call, name: string): boolean {
  const value = argument[name]
  if (typeof value !== 'boolean')
    throw new StatusError('INVALID_ARGUMENT', `"${name}" must be true or false.`)
  return value
}
