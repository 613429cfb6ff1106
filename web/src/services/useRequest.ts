import { useState } from 'react'
import { useLive } from './useLive.ts'

interface Outcome<Answer> {
  answer?: Answer
  error?: unknown
}

/**
 * Calls `send` whenever `key` changes, and again on `tryAgain`. `key` must contain all inputs of the request. Does
 * nothing if `key` is empty.
 */
export function useRequest<Answer>(key: string, send: () => Promise<Answer>) {
  const [attempt, setAttempt] = useState(1)
  const { answer: outcome, latest } = useLive<Outcome<Answer>>(key && `${key} ${attempt}`, (deliver) => {
    let isCurrent = true
    const settle = (settled: Outcome<Answer>) => isCurrent && deliver(settled)
    send().then(
      (answer) => settle({ answer }),
      (error) => settle({ error }),
    )
    return () => {
      isCurrent = false
    }
  })
  return {
    answer: outcome?.answer,
    /** Like `answer`, but the old answer stays while the next request runs. */
    latest: (outcome ?? latest)?.answer,
    /** An old error stays while the next request runs. */
    error: (outcome ?? latest)?.error,
    /** Also true while `key` is empty. */
    isLoading: !outcome,
    tryAgain: () => setAttempt(attempt + 1),
  }
}
