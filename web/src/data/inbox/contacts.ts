import { isOffline } from '../../services/delivered.ts'
import { useConversations } from './conversations.ts'

export const CONTACTS_LIMIT = 10_000
/** How many are shown at first, and how many more at a time. */
export const CONTACTS_PAGE = 100

/** Thousands of contacts take a while to arrive. */
const PATIENCE_MS = 60_000

/** The workspace's contacts, the latest first. Those of the first page do not wait for all the others. */
export function useContacts(wsId: string) {
  const newest = useConversations(wsId, CONTACTS_PAGE, { metadata: false })
  const all = useConversations(newest.loading ? '' : wsId, CONTACTS_LIMIT, {
    metadata: false,
    // The device holds what other screens have read. Only the server knows whether these are all.
    least: CONTACTS_LIMIT,
    graceMs: isOffline() ? undefined : PATIENCE_MS,
  })
  const isComplete = !newest.loading && !all.loading
  return {
    contacts: isComplete ? all.items : newest.items,
    isComplete,
    error: newest.error ?? all.error,
  }
}
