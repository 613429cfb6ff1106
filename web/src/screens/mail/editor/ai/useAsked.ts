import { useState } from 'react'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'

/** Asks the AI for something, and keeps its answer until the next question. */
export function useAsked<Answer>() {
  const { error, fail, attempt } = useAttempt()
  const [answer, setAnswer] = useState<Answer | null>(null)

  const ask = (request: () => Promise<Answer>) =>
    attempt(async () => {
      setAnswer(null)
      setAnswer(await request())
    })

  return { answer, error, fail, ask, drop: () => setAnswer(null) }
}

/** The answer comes into sight, with what can be done with it. */
export const showAnswer = (answer: HTMLElement | null) => void answer?.scrollIntoView({ block: 'nearest' })
