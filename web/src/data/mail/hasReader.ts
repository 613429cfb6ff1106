import { collection, limit, query, where } from 'firebase/firestore'
import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { db } from '../../services/database.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { useRecentImports } from '../inbox/contactImport/imports.ts'

/** Where an address comes from that no import has brought. */
const OWN_SOURCES = ['flow', 'form', 'manual']

/** One contact who has said yes; undefined while that is not known, null where there is none. */
function useAgreed(wsId: string, sources: string[] = []) {
  const { items, loading, error, timedOut } = useLiveQuery(
    wsId && [wsId, ...sources].join('|'),
    () => {
      const conversations = collection(db, 'workspaces', wsId, 'conversations')
      const isFromThem = sources.length > 0 ? [where('emailSource', 'in', sources)] : []
      return query(conversations, where('emailConsent.status', '==', 'confirmed'), ...isFromThem, limit(1))
    },
    { failure: '[first-run] contacts listener', toItem: normalizeConversation },
  )
  return items[0] ?? (loading || error || timedOut ? undefined : null)
}

/**
 * Whether anybody can get the workspace's e-mails: a yes that came with an import counts once the import is cleared.
 * Undefined: that is not known, or not yet.
 */
export function useHasReader(wsId: string): boolean | undefined {
  const anybody = useAgreed(wsId)
  const imports = useRecentImports(wsId)
  const isImported = Boolean(anybody?.emailConsent.importId)
  const isCleared = imports.some(({ review }) => review.decision === 'approved')
  const other = useAgreed(isImported && !isCleared ? wsId : '', OWN_SOURCES)
  if (!anybody) return anybody === null ? false : undefined
  if (!isImported || isCleared || other) return true
  return other === null && imports.length > 0 ? false : undefined
}
