import { addDoc, collection, deleteDoc, doc, serverTimestamp, updateDoc } from 'firebase/firestore'
import { db } from '../../services/database.ts'
import { delivered } from '../../services/delivered.ts'

/** Something worth a post later. */
export interface Idea {
  id: string
  text: string
  status: 'open' | 'used'
  /** The post that was made from it. */
  usedPostId?: string
  createdBy?: string
  createdAt?: unknown
  updatedAt?: unknown
}

const ideasOf = (wsId: string) => collection(db, 'workspaces', wsId, 'ideas')

export async function addIdea(wsId: string, { text, uid }: { text: string; uid: string }): Promise<string> {
  const [createdAt, updatedAt] = [serverTimestamp(), serverTimestamp()]
  const idea = { text, status: 'open', createdBy: uid, createdAt, updatedAt }
  return (await delivered(addDoc(ideasOf(wsId), idea))).id
}

export async function updateIdea(wsId: string, ideaId: string, fields: Partial<Idea>): Promise<void> {
  await delivered(updateDoc(doc(ideasOf(wsId), ideaId), { ...fields, updatedAt: serverTimestamp() }))
}

export async function deleteIdea(wsId: string, ideaId: string): Promise<void> {
  await delivered(deleteDoc(doc(ideasOf(wsId), ideaId)))
}
