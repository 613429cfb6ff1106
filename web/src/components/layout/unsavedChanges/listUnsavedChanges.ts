import { isSame } from '../../../../../shared/merging.ts'
import { mayEdit } from '../../../../../shared/workspaces/roles.ts'
import type { WorkspaceEntry } from '../../../context/WorkspaceContext.tsx'
import { isDraftVisible } from '../../../services/draftSlots.ts'
import { readUnsaved, submittedPath, unsavedNames } from '../../../services/unsaved.ts'
import { contactPath } from '../../inbox/contact/contactPath.ts'

/** Matches the names of unsent chat messages. The chats restore these themselves. */
const CHAT_MESSAGES = /^(?:manager\.|answer\/)/

export function screenPathOf(uid: string, name: string): string | null {
  const [, wsId, contactId] = /^contact\.([^.]+)\.(.+)$/.exec(name) ?? []
  return wsId && contactId ? contactPath(wsId, contactId) : submittedPath(uid, name)
}

type Membership = Pick<WorkspaceEntry, 'id' | 'role'>

export function workspaceOf<Member extends Membership>(
  uid: string,
  name: string,
  workspaces: readonly Member[],
): Member | undefined {
  const path = submittedPath(uid, name)
  return workspaces.find(({ id }) => (path ? path.startsWith(`/w/${id}/`) : name.split('.').includes(id)))
}

/**
 * The names of changes that the person believes to be saved, on screens that they have left: submitted forms, and
 * changes in editors that save automatically. In a workspace that the person may no longer edit, forms that were never
 * submitted count too.
 */
export const listUnsavedChanges = (
  uid: string,
  workspaces: readonly Membership[],
  openSlots: readonly string[],
): string[] =>
  unsavedNames(uid).filter((name) => {
    if (openSlots.includes(name) || CHAT_MESSAGES.test(name)) return false
    const workspace = workspaceOf(uid, name, workspaces)
    if (workspace && !mayEdit(workspace.role)) return true
    return (submittedPath(uid, name) !== null || isEdited(uid, name)) && !isDraftVisible(name)
  })

/**
 * Whether an editor has stored changes. Older builds stored them without a path, so `submittedPath` doesn't find them.
 */
function isEdited(uid: string, name: string): boolean {
  const { edit, before } = readUnsaved<{ edit?: object; before?: object }>(uid, name) ?? {}
  return Boolean(edit && before) && !isSame(edit, before)
}
