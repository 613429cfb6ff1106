import { isSame } from '../../../../../shared/merging.ts'
import { mayEdit } from '../../../../../shared/workspaces/roles.ts'
import type { WorkspaceEntry } from '../../../context/WorkspaceContext.tsx'
import { areWordsShown } from '../../../services/places.ts'
import { readUnsaved, unsavedNames, wantedAt } from '../../../services/unsaved.ts'
import { contactPath } from '../../inbox/contact/contactPath.ts'

/** Chats look after their own, and take words of everybody. */
const OF_CHATS = /^(?:manager\.|answer\/)/

/** Where the words are shown again. A contact's lie with the contact, on whatever screen they were typed. */
export function pathOf(uid: string, name: string): string | null {
  const [, wsId, contactId] = /^contact\.([^.]+)\.(.+)$/.exec(name) ?? []
  return wsId && contactId ? contactPath(wsId, contactId) : wantedAt(uid, name)
}

type Membership = Pick<WorkspaceEntry, 'id' | 'role'>

/** The workspace of words that lie on the device: of the screen that they were written on, or named by their form. */
export function workspaceOf<Member extends Membership>(
  uid: string,
  name: string,
  workspaces: readonly Member[],
): Member | undefined {
  const path = wantedAt(uid, name)
  return workspaces.find(({ id }) => (path ? path.startsWith(`/w/${id}/`) : name.split('.').includes(id)))
}

/**
 * The names of the words that wait on the device and that their writer does not see. Those that they are only typing
 * stay in their form, unless they may only look at its workspace by now.
 */
export const wordsLeft = (
  uid: string,
  workspaces: readonly Membership[],
  openPlaces: readonly string[],
): string[] =>
  unsavedNames(uid).filter((name) => {
    if (openPlaces.includes(name) || OF_CHATS.test(name)) return false
    const workspace = workspaceOf(uid, name, workspaces)
    if (workspace && !mayEdit(workspace.role)) return true
    return (wantedAt(uid, name) !== null || isEdited(uid, name)) && !areWordsShown(name)
  })

/** Whether it is a record's changed words. Earlier builds noted no screen with them. */
function isEdited(uid: string, name: string): boolean {
  const { edit, before } = readUnsaved<{ edit?: object; before?: object }>(uid, name) ?? {}
  return Boolean(edit && before) && !isSame(edit, before)
}
