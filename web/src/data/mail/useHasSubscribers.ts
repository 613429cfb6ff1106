import { limit, query, where } from 'firebase/firestore'
import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { useAllRecentImports } from '../inbox/contactImport/imports.ts'

const NOT_IMPORTED_SOURCES = ['flow', 'form', 'manual']

/** One subscribed contact, from one of `sources` if any are given. Undefined while loading, null if there is none. */
function useSubscribedContact(wsId: string, sources: string[] = []) {
  const { items, loading, error } = useLiveList(
    wsId && [wsId, ...sources].join('|'),
    () => {
      const conversations = wsCollection(wsId, 'conversations')
      const sourceFilter = sources.length > 0 ? [where('emailSource', 'in', sources)] : []
      return query(conversations, where('emailConsent.status', '==', 'confirmed'), ...sourceFilter, limit(1))
    },
    { label: '[first-run] contacts listener', toItem: normalizeConversation },
  )
  return items[0] ?? (loading || error ? undefined : null)
}

/**
 * Whether the workspace has subscribers who can get its e-mails. `waiting`: they can once an operator has approved the
 * import that they come from. Undefined if unknown, for example while loading.
 */
export function useHasSubscribers(wsId: string): boolean | 'waiting' | undefined {
  const subscriber = useSubscribedContact(wsId)
  const imports = useAllRecentImports(wsId)
  const importId = subscriber?.emailConsent.importId
  const isImported = Boolean(importId)
  const hasApprovedImport = imports.some(({ review }) => review.decision === 'approved')
  const notImported = useSubscribedContact(isImported && !hasApprovedImport ? wsId : '', NOT_IMPORTED_SOURCES)
  if (!subscriber) return subscriber === null ? false : undefined
  if (!isImported || hasApprovedImport || notImported) return true
  if (notImported !== null || imports.length === 0) return undefined
  const importOfSubscriber = imports.find(({ id }) => id === importId)
  return importOfSubscriber?.review.decision === 'waiting' ? 'waiting' : false
}
