import { useState } from 'react'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'

/** The text that the action returns is shown as a success message. */
export type RunAction = (action: () => Promise<string | undefined>) => Promise<void>

export function useActionResult() {
  const { error, attempt } = useAttempt()
  const [successMessage, setSuccessMessage] = useState<string>()

  const run: RunAction = (action) => {
    setSuccessMessage(undefined)
    return attempt(async () => setSuccessMessage(await action()))
  }

  return { error, successMessage, run }
}
