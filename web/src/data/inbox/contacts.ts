import { useEffect, useState } from 'react'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { STORED } from '../../services/pendingWipe.ts'
import { useLive } from '../../services/useLive.ts'
import { readStorage, writeStorage } from '../../utils/browserStorage.ts'
import { isOffline } from '../../utils/isOffline.ts'
import { useConversations } from './conversations.ts'
import { followEarly } from './earlyContacts.ts'

export const CONTACTS_LIMIT = 10_000
/** How many are shown at first, and how many more at a time. */
export const CONTACTS_PAGE = 100

/** Thousands of contacts take a while to arrive. */
const PATIENCE_MS = 60_000

/** Set once the device has stored all contacts of a workspace. */
const storedKey = (wsId: string) => `${STORED}contacts.${wsId}`

/**
 * The workspace's contacts, the latest first. Those of the first page do not wait for all the others, and all are
 * there before the device has stored them for the first time.
 */
export function useContacts(wsId: string) {
  const newest = useConversations(wsId, CONTACTS_PAGE, { metadata: false })
  const [isFirst] = useState(() => !isOffline() && !readStorage(storedKey(wsId)))
  const isEarly = isFirst && newest.items.length === CONTACTS_PAGE
  const { answer: early } = useLive<Conversation[]>(isEarly ? wsId : '', (deliver) =>
    followEarly(wsId, CONTACTS_LIMIT, deliver),
  )
  const maySettle = !newest.loading && (!isEarly || early !== undefined)
  const all = useConversations(maySettle ? wsId : '', CONTACTS_LIMIT, {
    metadata: false,
    // The device holds what other screens have read. Only the server knows whether these are all.
    least: CONTACTS_LIMIT,
    graceMs: isOffline() ? undefined : PATIENCE_MS,
  })
  const isStored = maySettle && !all.loading

  useEffect(() => {
    if (isStored && !all.timedOut) writeStorage(storedKey(wsId), '1')
  }, [wsId, isStored, all.timedOut])

  // They stay as long as the screen does: what the device has just stored may be a moment old.
  if (early && early.length > 0) return { contacts: early, isComplete: true, error: newest.error }
  return {
    contacts: isStored ? all.items : newest.items,
    isComplete: isStored,
    /** There may be more than the device knows. */
    timedOut: all.timedOut,
    error: newest.error ?? all.error,
  }
}
