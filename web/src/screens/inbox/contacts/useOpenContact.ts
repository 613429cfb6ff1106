import { useCallback, useEffect, useRef } from 'react'
import { useLocation, useNavigate, useSearchParams } from 'react-router'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { idOf } from '../../../../../shared/stored.ts'
import { useConversation } from '../../../data/inbox/conversations.ts'

/** Whose sheet is open stands in the address, so that a link can lead there and Back closes it. */
export function useOpenContact(wsId: string, contacts: Conversation[]) {
  const navigate = useNavigate()
  const { key, state } = useLocation()
  const shownKey = useRef('')

  useEffect(() => {
    shownKey.current = key
  }, [key])

  const open = useCallback(
    (contactId: string) =>
      void navigate({ search: `?contact=${encodeURIComponent(contactId)}` }, { state: { isOverList: true } }),
    [navigate],
  )

  /** One way back for each sheet: a second press, or a late one, must not leave the screen. */
  function close() {
    if (shownKey.current !== key) return
    shownKey.current = ''
    if (state?.isOverList) navigate(-1)
    else navigate({ search: '' }, { replace: true })
  }

  const openId = idOf(useSearchParams()[0].get('contact') ?? '')
  const listed = contacts.find(({ id }) => id === openId)
  // One that the address names need not wait for all the others.
  const single = useConversation(wsId, listed ? null : openId)
  return { openContact: listed ?? single.item, open, close }
}
