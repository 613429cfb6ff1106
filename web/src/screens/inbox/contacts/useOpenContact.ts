import { useCallback, useEffect, useRef } from 'react'
import { useLocation, useNavigate } from 'react-router'

/** Whose sheet is open stands in the browser's history, so that Back closes it. */
export function useOpenContact() {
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

  return { openId: state?.contactId as string | undefined, open, close }
}
