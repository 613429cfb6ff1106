import { saveLeft } from '../editing/together/sharedRecords.ts'
import { SHARED_MAILS } from '../mail/writing/sharedMails.ts'
import { SHARED_PAGES } from '../pages/writing/sharedPages.ts'

/** Saves what was left of every kind of record. */
export async function saveLeftWords(wsId: string, uid: string): Promise<void> {
  await saveLeft(SHARED_MAILS, wsId, uid)
  await saveLeft(SHARED_PAGES, wsId, uid)
}
