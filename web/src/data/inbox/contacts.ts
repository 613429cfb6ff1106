import { useMemo } from 'react'
import { isOffline } from '../../services/delivered.ts'
import { useAnswer } from '../../services/useAnswer.ts'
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
  const followed = newest.loading || all.loading ? newest.items : all.items
  // Thousands take far longer to be stored on the device than to arrive. Until then they are shown as they were read.
  const isLong = all.loading && newest.items.length === CONTACTS_PAGE && !isOffline()
  const { answer: read } = useAnswer(isLong ? wsId : '', async () => {
    const { readContacts } = await import('./readContacts.ts')
    return readContacts(wsId, CONTACTS_LIMIT)
  })
  const contacts = useMemo(() => {
    if (!read) return followed
    const latest = new Set(followed.map(({ id }) => id))
    return [...followed, ...read.filter(({ id }) => !latest.has(id))].slice(0, CONTACTS_LIMIT)
  }, [followed, read])
  return {
    contacts,
    /** Those of them that show every change at once. */
    followed,
    isComplete: !newest.loading && (!all.loading || read !== undefined),
    error: newest.error ?? all.error,
  }
}
