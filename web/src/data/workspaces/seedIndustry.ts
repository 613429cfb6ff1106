/*
 * Fills a workspace with its industry and the starter replies for it, in one batch, so that either
 * all of it is saved or nothing.
 */
import { doc, serverTimestamp, writeBatch } from 'firebase/firestore'
import type { Industry } from '../../../../shared/workspaces/industries.ts'
import { starterQuickReplies } from '../../../../shared/workspaces/starters/quickReplies.ts'
import { db } from '../../services/database.ts'
import { wsCollection, wsDocument } from '../../services/wsRecords.ts'
import { buildSavedReply } from '../inbox/savedReplies.ts'

interface Seed {
  wsId: string
  uid: string
  industry: Industry
  lang: string
}

export async function seedIndustry({ wsId, uid, industry, lang }: Seed): Promise<void> {
  const batch = writeBatch(db)
  const profile = { industry, updatedAt: serverTimestamp() }
  // Merging keeps the profile's other fields.
  batch.set(wsDocument(wsId, 'brand', 'profile'), profile, { merge: true })
  for (const reply of starterQuickReplies(industry, lang)) {
    // `doc` without an id makes a new one, so a second run adds the replies again.
    batch.set(doc(wsCollection(wsId, 'savedReplies')), buildSavedReply(reply, uid))
  }
  await batch.commit()
}
