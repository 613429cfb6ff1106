import {
  collection,
  connectFirestoreEmulator,
  getDocs,
  getFirestore,
  limit,
  orderBy,
  query,
} from 'firebase/firestore/lite'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { firebaseApp } from '../../services/firebase.ts'

const database = getFirestore(firebaseApp)
if (import.meta.env.VITE_SERVICES === 'local') {
  connectFirestoreEmulator(database, window.location.hostname, Number(window.location.port))
}

/** As they are now, past what lies on the device: storing thousands takes many times as long as reading them. */
export async function readContacts(wsId: string, max: number): Promise<Conversation[]> {
  const conversations = collection(database, 'workspaces', wsId, 'conversations')
  const { docs } = await getDocs(query(conversations, orderBy('updatedAt', 'desc'), limit(max)))
  return docs.map((document) => normalizeConversation(document.data(), document.id))
}
