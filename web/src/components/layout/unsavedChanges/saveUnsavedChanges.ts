/*
 * Hands the leftover edits of each workspace to `saveLeftoverEdits`, one kind of record after
 * another, and can find the workspaces from storage.
 */
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { readUnsaved, unsavedNames } from '../../../services/unsaved.ts'
import { saveLeftoverEdits } from '../../editing/saveLeftoverEdits.ts'
import { SHARED_MAILS } from '../../mail/merging/sharedMails.ts'
import { SHARED_PLANS } from '../../manager/sharedPlans.ts'
import { SHARED_PAGES } from '../../pages/merging/sharedPages.ts'
import { sharedPosts } from '../../posts/merging/sharedPosts.ts'

interface WorkspaceToSave {
  id: string
  timezone?: string
}

/**
 * Saves the changes that closed editors have left on this device. Changes that conflict with newer ones stay unsaved.
 */
export async function saveUnsavedChanges(uid: string, workspaces: WorkspaceToSave[]): Promise<void> {
  for (const workspace of workspaces) {
    // Built for each workspace, because posts depend on its time zone.
    await saveLeftoverEdits(sharedPosts(zoneOf(workspace)), workspace.id, uid)
    await saveLeftoverEdits(SHARED_MAILS, workspace.id, uid)
    await saveLeftoverEdits(SHARED_PAGES, workspace.id, uid)
    await saveLeftoverEdits(SHARED_PLANS, workspace.id, uid)
  }
}

/**
 * Takes the workspaces from the stored values, so no loaded list is needed. Values without a
 * `wsId` add nothing, and two edits in `w1` give one entry. The entries carry no time zone.
 */
export function saveAllUnsavedChanges(uid: string): Promise<void> {
  const wsIds = unsavedNames(uid).flatMap((name) => readUnsaved<{ wsId?: string }>(uid, name)?.wsId ?? [])
  return saveUnsavedChanges(
    uid,
    [...new Set(wsIds)].map((id) => ({ id })),
  )
}
