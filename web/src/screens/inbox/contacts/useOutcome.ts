import { useState } from 'react'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'

/** Runs an action that ends with what to tell the person, or with nothing. */
export type Run = (action: () => Promise<string | undefined>) => Promise<void>

/** How the screen's last action went. */
export function useOutcome() {
  const { error, attempt } = useAttempt()
  const [news, setNews] = useState<string>()

  const run: Run = (action) => {
    setNews(undefined)
    return attempt(async () => setNews(await action()))
  }

  return { error, news, run }
}
