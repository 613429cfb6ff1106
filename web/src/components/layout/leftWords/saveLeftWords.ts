import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { readUnsaved, unsavedNames } from '../../../services/unsaved.ts'
import { saveLeft } from '../../editing/saveLeft.ts'
import { SHARED_MAILS } from '../../mail/writing/sharedMails.ts'
import { SHARED_PLANS } from '../../manager/sharedPlans.ts'
import { SHARED_PAGES } from '../../pages/writing/sharedPages.ts'
import { sharedPosts } from '../../posts/writing/sharedPosts.ts'

interface WorkspaceToSave {
  id: string
  timezone?: string
}

/**
 * Saves the changes that closed editors have left on this device. Changes that conflict with newer ones stay unsaved.
 */
export async function saveLeftWords(uid: string, workspaces: WorkspaceToSave[]): Promise<void> {
  for (const workspace of workspaces) {
    await saveLeft(sharedPosts(zoneOf(workspace)), workspace.id, uid)
    await saveLeft(SHARED_MAILS, workspace.id, uid)
    await saveLeft(SHARED_PAGES, workspace.id, uid)
    await saveLeft(SHARED_PLANS, workspace.id, uid)
  }
}

/** The same for all workspaces that have unsaved changes. */
export function saveAllLeft(uid: string): Promise<void> {
  const wsIds = unsavedNames(uid).flatMap((name) => readUnsaved<{ wsId?: string }>(uid, name)?.wsId ?? [])
  return saveLeftWords(
    uid,
    [...new Set(wsIds)].map((id) => ({ id })),
  )
}
