import { useEffect, useState } from 'react'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { isWaiting } from '../../services/listState.ts'
import { CACHE_INFO_PREFIX } from '../../services/pendingWipe.ts'
import { useLive } from '../../services/useLive.ts'
import { readStorage, writeStorage } from '../../utils/browserStorage.ts'
import { isOffline } from '../../utils/isOffline.ts'
import { useConversations } from './conversations.ts'
import { listenToContactsWithoutCache } from './listenToContactsWithoutCache.ts'

export const CONTACTS_LIMIT = 10_000
export const CONTACTS_PAGE = 100

/** This key is set once the browser has cached the workspace's contacts. */
const cachedFlagKey = (wsId: string) => `${CACHE_INFO_PREFIX}contacts.${wsId}`

/**
 * Returns the first page until all contacts have loaded, up to `CONTACTS_LIMIT`. Filling the browser's cache is slow.
 * So at the first visit, the contacts are first loaded without the cache, and then once more to fill it.
 */
export function useContacts(wsId: string) {
  const firstPage = useConversations(wsId, CONTACTS_PAGE)
  const [isFirstVisit] = useState(() => !isOffline() && !readStorage(cachedFlagKey(wsId)))
  const loadsUncached = isFirstVisit && firstPage.items.length === CONTACTS_PAGE
  const { answer: uncached } = useLive<Conversation[]>(loadsUncached ? wsId : '', (deliver) =>
    listenToContactsWithoutCache(wsId, CONTACTS_LIMIT, deliver),
  )
  const canLoadAll = isFirstVisit
    ? !firstPage.loading && (!loadsUncached || uncached !== undefined)
    : !isWaiting(firstPage)
  const all = useConversations(canLoadAll ? wsId : '', CONTACTS_LIMIT)
  const hasLoadedAll = canLoadAll && !all.loading

  useEffect(() => {
    if (hasLoadedAll) writeStorage(cachedFlagKey(wsId), '1')
  }, [wsId, hasLoadedAll])

  if (uncached && uncached.length > 0) return { contacts: uncached, isComplete: true, error: firstPage.error }
  return {
    contacts: all.items.length > 0 ? all.items : firstPage.items,
    isComplete: hasLoadedAll,
    error: firstPage.error ?? all.error,
  }
}
