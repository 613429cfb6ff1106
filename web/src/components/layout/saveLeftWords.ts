/*
 * Passes the posts, e-mails and pages of each workspace to `saveLeft`, one kind after another.
 */
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { saveLeft } from '../editing/together/saveLeft.ts'
import { SHARED_MAILS } from '../mail/writing/sharedMails.ts'
import { SHARED_PAGES } from '../pages/writing/sharedPages.ts'
import { sharedPosts } from '../posts/writing/sharedPosts.ts'

interface WorkspaceToSave {
  id: string
  timezone?: string
}

/** Saves what was left of every kind of record. */
export async function saveLeftWords(uid: string, workspaces: WorkspaceToSave[]): Promise<void> {
  // Each save is awaited, so a rejection ends the loop and skips the kinds and workspaces that
  // follow.
  for (const workspace of workspaces) {
    await saveLeft(sharedPosts(zoneOf(workspace)), workspace.id, uid)
    await saveLeft(SHARED_MAILS, workspace.id, uid)
    await saveLeft(SHARED_PAGES, workspace.id, uid)
  }
}
