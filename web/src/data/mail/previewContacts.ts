/*
 * Picks a few contacts with whom an e-mail can be previewed. The hook follows the latest
 * conversations, and `selectPreviewContacts` reduces them to one contact per address.
 */
import { limit, orderBy, query } from 'firebase/firestore'
import { useMemo } from 'react'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { parseTextOrEmpty } from '../../../../shared/stored.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export interface PreviewContact {
  id: string
  email: string
  firstName: string
  lastName: string
}

/**
 * More conversations are read than contacts are shown, since some have no address or repeat one.
 */
const MAX_CONVERSATIONS = 60
const MAX_CONTACTS = 8

export function selectPreviewContacts(conversations: Conversation[]): PreviewContact[] {
  const contacts = new Map<string, PreviewContact>()
  for (const { id, email: stored, fields } of conversations) {
    const email = parseTextOrEmpty(stored).trim()
    // Only the comparison ignores case; the contact keeps the address as it was written.
    const mailbox = email.toLowerCase()
    // The first conversation with an address wins. As the query puts the latest first, its name is
    // the most recent one.
    if (!email || contacts.has(mailbox)) continue
    const [firstName, lastName] = [parseTextOrEmpty(fields.first_name), parseTextOrEmpty(fields.last_name)]
    contacts.set(mailbox, { id, email, firstName, lastName })
    // Stops at the eighth contact, and the map keeps them in the order in which they were found.
    if (contacts.size === MAX_CONTACTS) break
  }
  return [...contacts.values()]
}

export function usePreviewContacts(wsId: string | null | undefined): PreviewContact[] {
  const { items } = useLiveList(
    wsId ?? '',
    () => {
      const conversations = wsCollection(wsId as string, 'conversations')
      return query(conversations, orderBy('updatedAt', 'desc'), limit(MAX_CONVERSATIONS))
    },
    { label: '[mailPreview] contacts listener', toItem: normalizeConversation },
  )
  return useMemo(() => selectPreviewContacts(items), [items])
}
