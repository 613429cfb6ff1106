import { useConversations } from './conversations.ts'

export const CONTACTS_LIMIT = 10_000
export const CONTACTS_PAGE = 100

/** Returns the first page until all contacts have loaded, up to `CONTACTS_LIMIT`. */
export function useContacts(wsId: string) {
  const firstPage = useConversations(wsId, CONTACTS_PAGE)
  const all = useConversations(firstPage.loading ? '' : wsId, CONTACTS_LIMIT)
  const isComplete = !firstPage.loading && !all.loading
  return {
    contacts: isComplete ? all.items : firstPage.items,
    isComplete,
    error: firstPage.error ?? all.error,
  }
}
