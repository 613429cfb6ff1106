import { isRecord, toRecord } from '../../../../shared/stored.ts'
import { readUnsaved, unsavedNames } from '../../services/unsaved.ts'
import type { AutosavedRecords } from './autosavedRecords.ts'

/** An edit that the server does not have yet, as the browser keeps it. */
export interface KeptEdit<Edit> {
  edit: Edit
  /** The content that the edit changes. */
  before: Edit
  /** The time of the last change, in milliseconds. */
  changedAt: number
  /** The record was never saved. */
  isNew: boolean
  /** People save the record with a button, so it is not saved before they open it again. */
  needsButton: boolean
}

export const keptEditName = (kind: string, wsId: string, id: string): string => `${kind}/${wsId}/${id}`

export function readKeptEdit<Edit extends object>(
  {
    kind,
    empty,
    normalize = (edit) => edit,
  }: Pick<AutosavedRecords<never, Edit>, 'kind' | 'empty' | 'normalize'>,
  uid: string,
  wsId: string,
  id: string,
): KeptEdit<Edit> | null {
  const { edit, before, changedAt, isNew, needsButton } = toRecord(
    readUnsaved(uid, keptEditName(kind, wsId, id)),
  )
  if (!isRecord(edit)) return null
  // An older build may have kept it.
  const complete = (stored: unknown) => normalize({ ...empty, ...toRecord(stored) })
  return {
    edit: complete(edit),
    before: complete(before),
    changedAt: Number(changedAt) || 0,
    isNew: isNew === true,
    needsButton: needsButton === true,
  }
}

export const listKeptEdits = (kind: string, uid: string, wsId: string): string[] =>
  unsavedNames(uid, keptEditName(kind, wsId, ''))
