/*
 * Writes the industry to the brand profile and adds the starter replies in one Firestore batch, so
 * either all of it is stored or nothing.
 */
import { collection, doc, serverTimestamp, writeBatch } from 'firebase/firestore'
import type { Industry } from '../../../../../shared/workspaces/industries.ts'
import { starterQuickReplies } from '../../../../../shared/workspaces/starters/quickReplies.ts'
import { db } from '../../../services/database.ts'

interface Seed {
  wsId: string
  uid: string
  industry: Industry
  lang: string
}

/** Gives a new workspace its kind of business, and the replies that go with it. */
export async function seedIndustry({ wsId, uid, industry, lang }: Seed): Promise<void> {
  const workspace = doc(db, 'workspaces', wsId)
  const batch = writeBatch(db)
  // Merging keeps the other fields of an existing profile.
  batch.set(doc(workspace, 'brand', 'profile'), { industry, updatedAt: serverTimestamp() }, { merge: true })
  for (const { title, text } of starterQuickReplies(industry, lang)) {
    // Without an id, `doc` makes a new one, so a second run would add the replies again.
    batch.set(doc(collection(workspace, 'savedReplies')), {
      title: title.slice(0, 60),
      text: text.slice(0, 1000),
      createdBy: uid,
      createdAt: serverTimestamp(),
    })
  }
  await batch.commit()
}
