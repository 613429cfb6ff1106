import { collection, limit, onSnapshot, orderBy, query } from 'firebase/firestore'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { passingDatabase } from '../../services/passingDatabase.ts'

/** Whoever only passes by fetches no thousands. */
const PAUSE_MS = 500

/** Follows the contacts past the device's own store. An empty list stands for a failure. */
export function followEarly(
  wsId: string,
  max: number,
  deliver: (contacts: Conversation[]) => void,
): () => void {
  let stop = () => {}
  let isWanted = true
  const known = new Map<string, Conversation>()

  function fail(error: Error) {
    // Whoever has lost the workspace hears of that by their own record.
    if ((error as { code?: string }).code !== 'permission-denied')
      console.warn('[contacts] early listener', error)
    deliver([])
  }

  async function begin() {
    const contacts = collection(await passingDatabase(), 'workspaces', wsId, 'conversations')
    if (!isWanted) return
    stop = onSnapshot(
      query(contacts, orderBy('updatedAt', 'desc'), limit(max)),
      // Whoever comes back has them already: the server then says only that nothing has changed.
      { includeMetadataChanges: true },
      (snapshot) => {
        for (const { doc } of snapshot.docChanges()) {
          known.set(doc.id, normalizeConversation(doc.data(), doc.id))
        }
        if (!snapshot.metadata.fromCache) {
          deliver(snapshot.docs.map(({ id }) => known.get(id) as Conversation))
        }
      },
      fail,
    )
  }

  const timer = setTimeout(() => begin().catch(fail), PAUSE_MS)
  return () => {
    isWanted = false
    clearTimeout(timer)
    stop()
  }
}
