import { useEffect, useRef, useState } from 'react'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { isQueued } from '../../services/delivered.ts'
import { notify } from '../../services/notices.ts'

/**
 * Runs an action and keeps what went wrong, for its message, until the next try. Whoever has left the screen by
 * then hears of it where they are.
 */
export function useAttempt(describe?: (error: unknown) => string) {
  const { t } = useT()
  const [error, setError] = useState('')
  const isShown = useRef(false)

  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
    }
  }, [])

  async function attempt(action: () => unknown) {
    const path = window.location.pathname
    setError('')
    try {
      await action()
    } catch (failure) {
      const text = describe ? describe(failure) : errorText(t, failure)
      if (isShown.current) setError(text)
      else if (!isQueued(failure)) notify({ text, path })
    }
  }

  return { error, attempt }
}
