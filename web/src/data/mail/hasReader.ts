import { limit, query, where } from 'firebase/firestore'
import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { useRecentImports } from '../inbox/contactImport/imports.ts'

/** Where an address comes from that no import has brought. */
const OWN_SOURCES = ['flow', 'form', 'manual']

/** One contact who has said yes; undefined while that is not known, null where there is none. */
function useAgreed(wsId: string, sources: string[] = []) {
  const { items, isKnown } = useLiveQuery(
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
 * Whether anybody can get the workspace's e-mails: a yes that came with an import counts once the import is cleared.
 * 'waiting': so far, there are only such ones. Undefined: that is not known, or not yet.
 */
export function useHasReader(wsId: string): boolean | 'waiting' | undefined {
  const anybody = useAgreed(wsId)
  const imports = useRecentImports(wsId)
  const importId = anybody?.emailConsent.importId
  const isImported = Boolean(importId)
  const isCleared = imports.some(({ review }) => review.decision === 'approved')
  const other = useAgreed(isImported && !isCleared ? wsId : '', OWN_SOURCES)
  if (!anybody) return anybody === null ? false : undefined
  if (!isImported || isCleared || other) return true
  if (other !== null || imports.length === 0) return undefined
  const broughtBy = imports.find(({ id }) => id === importId)
  return broughtBy?.review.decision === 'waiting' ? 'waiting' : false
}
