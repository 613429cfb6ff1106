import { limit, query, where } from 'firebase/firestore'
import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { useRecentImports } from '../inbox/contactImport/imports.ts'

/** Values of `emailSource` for addresses that didn't come with an import. */
const OWN_SOURCES = ['flow', 'form', 'manual']

/** Finds one contact who has agreed to get e-mails. Undefined while loading, null if there is none. */
function useSubscribedContact(wsId: string, sources: string[] = []) {
  const { items, isKnown } = useLiveList(
    wsId && [wsId, ...sources].join('|'),
    () => {
      const conversations = wsCollection(wsId, 'conversations')
      const isFromThem = sources.length > 0 ? [where('emailSource', 'in', sources)] : []
      return query(conversations, where('emailConsent.status', '==', 'confirmed'), ...isFromThem, limit(1))
    },
    { failure: '[first-run] contacts listener', toItem: normalizeConversation },
  )
  return items[0] ?? (isKnown ? null : undefined)
}

/**
 * Whether anybody can get the workspace's e-mails. Imported consents count once the operator has approved any import.
 * 'waiting': the only consents so far came with an import that is still under review. Undefined: unknown.
 */
export function useHasSubscribers(wsId: string): boolean | 'waiting' | undefined {
  const anybody = useSubscribedContact(wsId)
  const imports = useRecentImports(wsId)
  const importId = anybody?.emailConsent.importId
  const isImported = Boolean(importId)
  const isCleared = imports.some(({ review }) => review.decision === 'approved')
  const other = useSubscribedContact(isImported && !isCleared ? wsId : '', OWN_SOURCES)
  if (!anybody) return anybody === null ? false : undefined
  if (!isImported || isCleared || other) return true
  if (other !== null || imports.length === 0) return undefined
  const broughtBy = imports.find(({ id }) => id === importId)
  return broughtBy?.review.decision === 'waiting' ? 'waiting' : false
}
