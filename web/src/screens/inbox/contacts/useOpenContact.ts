import { useCallback, useEffect, useRef } from 'react'
import { useLocation, useNavigate, useSearchParams } from 'react-router'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { parseId } from '../../../../../shared/stored.ts'
import { useConversation } from '../../../data/inbox/conversations.ts'

/** The open contact's id is in the URL, so that links can open a contact and the Back button closes it. */
export function useOpenContact(wsId: string, contacts: Conversation[]) {
  const navigate = useNavigate()
  const { key, state } = useLocation()
  /** The key of the current history entry. `close` clears it, so that a double click does not go back twice. */
  const currentEntryKey = useRef('')

  useEffect(() => {
    currentEntryKey.current = key
  }, [key])

  const open = useCallback(
    (contactId: string) =>
      void navigate({ search: `?contact=${encodeURIComponent(contactId)}` }, { state: { isOverList: true } }),
    [navigate],
  )

  function close() {
    if (currentEntryKey.current !== key) return
    currentEntryKey.current = ''
    // A contact that was opened from a link has no list to go back to.
    if (state?.isOverList) navigate(-1)
    else navigate({ search: '' }, { replace: true })
  }

  const openId = parseId(useSearchParams()[0].get('contact') ?? '')
  const listed = contacts.find(({ id }) => id === openId)
  // A contact from a link is loaded separately, without waiting for the list.
  const unlisted = useConversation(wsId, listed ? null : openId)
  return { openContact: listed ?? unlisted.item, open, close }
}
