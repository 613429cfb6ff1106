import { useState } from 'react'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'

/** Runs an action, and shows the text that it returns as a success message. */
export type RunAction = (action: () => Promise<string | undefined>) => Promise<void>

export function useActionResult() {
  const { error, attempt } = useAttempt()
  const [news, setNews] = useState<string>()

  const run: RunAction = (action) => {
    setNews(undefined)
    return attempt(async () => setNews(await action()))
  }

  return { error, news, run }
}
