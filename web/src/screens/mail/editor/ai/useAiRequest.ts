import { useState } from 'react'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'

/** Sends a request to the AI, and keeps the answer until the next request. */
export function useAiRequest<Answer>() {
  const { error, fail, attempt } = useAttempt()
  const [answer, setAnswer] = useState<Answer | null>(null)

  const sendRequest = (request: () => Promise<Answer>) =>
    attempt(async () => {
      setAnswer(null)
      setAnswer(await request())
    })

  return { answer, error, fail, sendRequest, clearAnswer: () => setAnswer(null) }
}

/** A `ref` callback that scrolls a new answer and its buttons into view. */
export const scrollToAnswer = (answer: HTMLElement | null) =>
  void answer?.scrollIntoView({ block: 'nearest' })
