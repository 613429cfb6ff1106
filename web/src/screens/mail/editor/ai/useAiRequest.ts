/*
 * Holds the answer to an AI request as state, beside the error from `useAttempt`.
 */
import { useState } from 'react'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'

export function useAiRequest<Answer>() {
  const { error, fail, attempt } = useAttempt()
  const [answer, setAnswer] = useState<Answer | null>(null)

  const sendRequest = (request: () => Promise<Answer>) =>
    attempt(async () => {
      // Drops the old answer first, so that none is left while the request runs or after it fails.
      setAnswer(null)
      setAnswer(await request())
    })

  return { answer, error, fail, sendRequest, clearAnswer: () => setAnswer(null) }
}

export const scrollToAnswer = (answer: HTMLElement | null) =>
  void answer?.scrollIntoView({ block: 'nearest' })
