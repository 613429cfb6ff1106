import { collection, limit, query, where } from 'firebase/firestore'
import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { db } from '../../services/database.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

/** Whether anybody has said yes to the workspace's e-mails. Undefined: that is not known, or not yet. */
export function useHasReader(wsId: string): boolean | undefined {
  const { items, loading, error, timedOut } = useLiveQuery(
    wsId,
    () => {
      const conversations = collection(db, 'workspaces', wsId, 'conversations')
      return query(conversations, where('emailConsent.status', '==', 'confirmed'), limit(1))
    },
    { failure: '[first-run] contacts listener', toItem: normalizeConversation },
  )
  if (items.length > 0) return true
  return loading || error || timedOut ? undefined : false
}
