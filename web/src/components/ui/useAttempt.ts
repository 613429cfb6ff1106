import { useState } from 'react'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'

/** Runs an action and keeps what went wrong, for its message, until the next try. */
export function useAttempt(describe?: (error: unknown) => string) {
  const { t } = useT()
  const [error, setError] = useState('')

  async function attempt(action: () => unknown) {
    setError('')
    try {
      await action()
    } catch (failure) {
      setError(describe ? describe(failure) : errorText(t, failure))
    }
  }

  return { error, attempt }
}
