import { deleteDoc, doc, limit, orderBy, query, serverTimestamp, updateDoc } from 'firebase/firestore'
import { type Idea, normalizeIdea } from '../../../../shared/manager/idea.ts'
import { createDocument } from '../../services/changeDocument.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const ideasOf = (wsId: string) => wsCollection(wsId, 'ideas')

export const useIdeas = (wsId: string | null | undefined, max = 200) =>
  useLiveList(
    wsId ? `${wsId}|${max}` : '',
    () => query(ideasOf(wsId as string), orderBy('createdAt', 'desc'), limit(max)),
    { label: '[ideas] listener', toItem: normalizeIdea },
  )

export async function addIdea(wsId: string, ideaId: string, text: string, uid: string): Promise<void> {
  const [createdAt, updatedAt] = [serverTimestamp(), serverTimestamp()]
  const idea = { text, status: 'open', createdBy: uid, createdAt, updatedAt }
  await createDocument(doc(ideasOf(wsId), ideaId), idea)
}

export async function updateIdea(wsId: string, ideaId: string, fields: Partial<Idea>): Promise<void> {
  await waitForDelivery(updateDoc(doc(ideasOf(wsId), ideaId), { ...fields, updatedAt: serverTimestamp() }))
}

export async function deleteIdea(wsId: string, ideaId: string): Promise<void> {
  await waitForDelivery(deleteDoc(doc(ideasOf(wsId), ideaId)))
}
