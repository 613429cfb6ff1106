import { collection, limit, onSnapshot, orderBy, query } from 'firebase/firestore'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { uncachedDatabase } from '../../services/uncachedDatabase.ts'

/** Debounce: nothing is fetched if the screen is closed at once. */
const DEBOUNCE_MS = 500

/**
 * Listens to the `max` contacts that were updated last. This is faster than a listener that has to fill the local
 * cache. Delivers an empty list on failure, so that the caller stops waiting.
 */
export function listenToContactsWithoutCache(
  wsId: string,
  max: number,
  deliver: (contacts: Conversation[]) => void,
): () => void {
  let stop = () => {}
  let isActive = true
  const contactsById = new Map<string, Conversation>()

  function fail(error: Error) {
    // The caller has another listener, which reports lost access.
    if ((error as { code?: string }).code !== 'permission-denied')
      console.warn('[contacts] early listener', error)
    deliver([])
  }

  async function start() {
    const contacts = collection(await uncachedDatabase(), 'workspaces', wsId, 'conversations')
    if (!isActive) return
    stop = onSnapshot(
      query(contacts, orderBy('updatedAt', 'desc'), limit(max)),
      // Documents that are already in memory arrive first, with `fromCache`. The server's confirmation then changes
      // only the metadata, and must not be missed.
      { includeMetadataChanges: true },
      (snapshot) => {
        for (const { doc } of snapshot.docChanges()) {
          contactsById.set(doc.id, normalizeConversation(doc.data(), doc.id))
        }
        if (!snapshot.metadata.fromCache) {
          deliver(snapshot.docs.map(({ id }) => contactsById.get(id) as Conversation))
        }
      },
      fail,
    )
  }

  const timer = setTimeout(() => start().catch(fail), DEBOUNCE_MS)
  return () => {
    isActive = false
    clearTimeout(timer)
    stop()
  }
}
