/*
 * Reads and changes the ideas of one workspace. The live list shows the newest first, while the
 * other functions add, update or delete single records in the same collection.
 */
import { deleteDoc, doc, limit, orderBy, query } from 'firebase/firestore'
import { type Idea, normalizeIdea } from '../../../../shared/manager/idea.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { addDocument, updateDocument } from '../../services/writeDocument.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const ideasOf = (wsId: string) => wsCollection(wsId, 'ideas')

/**
 * The key contains `max` too, as in "w1|200", so that another limit gives another key. Without a
 * workspace the key is empty, and the cast in the query relies on that.
 */
export const useIdeas = (wsId: string | null | undefined, max = 200) =>
  useLiveList(
    wsId ? `${wsId}|${max}` : '',
    () => query(ideasOf(wsId as string), orderBy('createdAt', 'desc'), limit(max)),
    { label: '[ideas] listener', toItem: normalizeIdea },
  )

export const addIdea = (wsId: string, text: string, uid: string): Promise<string> =>
  addDocument(ideasOf(wsId), { text, status: 'open', createdBy: uid })

export const updateIdea = (wsId: string, ideaId: string, fields: Partial<Idea>): Promise<void> =>
  updateDocument(doc(ideasOf(wsId), ideaId), fields)

export const deleteIdea = (wsId: string, ideaId: string): Promise<void> =>
  waitForDelivery(deleteDoc(doc(ideasOf(wsId), ideaId)))
