import { useCallback, useEffect, useRef } from 'react'
import { useLocation, useNavigate } from 'react-router'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { useConversation } from '../../../data/inbox/conversations.ts'

/** Whose sheet is open stands in the browser's history, so that Back closes it. */
export function useOpenContact(wsId: string, contacts: Conversation[]) {
  const navigate = useNavigate()
  const { key, state } = useLocation()
  const shownKey = useRef('')

  useEffect(() => {
    shownKey.current = key
  }, [key])

  const open = useCallback((contactId: string) => void navigate('.', { state: { contactId } }), [navigate])

  /** One way back for each sheet: a second press, or a late one, must not leave the screen. */
  function close() {
    if (shownKey.current !== key) return
    shownKey.current = ''
    navigate(-1)
  }

  const openId = state?.contactId as string | undefined
  const listed = contacts.find(({ id }) => id === openId)
  // One that the history names need not wait for all the others.
  const single = useConversation(wsId, listed ? null : openId)
  return { openContact: listed ?? single.item, open, close }
}
