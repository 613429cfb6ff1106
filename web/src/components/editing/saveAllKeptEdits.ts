/*
 * Saves the edits kept in the browser for one user and workspace, one record at a time, with posts
 * first, then mail and pages; a rejected save ends the whole run.
 */
import { MAIL_RECORDS } from '../mail/merging/mailRecords.ts'
import { pageRecords } from '../pages/merging/pageRecords.ts'
import { postRecords } from '../posts/merging/postRecords.ts'
import type { AutosavedRecords } from './autosavedRecords.ts'
import { saveKeptEdit } from './createAutosaver.ts'
import { listKeptEdits, readKeptEdit } from './keptEdit.ts'

export async function saveAllKeptEdits(uid: string, wsId: string, timezone: string): Promise<void> {
  await saveKeptEdits(postRecords(timezone), uid, wsId)
  await saveKeptEdits(MAIL_RECORDS, uid, wsId)
  await saveKeptEdits(pageRecords, uid, wsId)
}

async function saveKeptEdits<Item extends { updatedAt?: unknown }, Edit extends object>(
  records: AutosavedRecords<Item, Edit>,
  uid: string,
  wsId: string,
): Promise<void> {
  for (const id of listKeptEdits(records.kind, uid, wsId)) {
    // Only an edit marked `needsButton` is passed over. One that reads as null still goes to
    // `saveKeptEdit`.
    if (!readKeptEdit(records, uid, wsId, id)?.needsButton) await saveKeptEdit({ records, wsId, uid, id })
  }
}
