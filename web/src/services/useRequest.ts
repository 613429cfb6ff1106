import { useState } from 'react'
import { useLive } from './useLive.ts'

interface Outcome<Answer> {
  answer?: Answer
  error?: unknown
}

/**
 * Calls `ask` once for each `key`, which must contain all its inputs, and again on `tryAgain`. Does nothing if `key` is
 * empty.
 */
export function useRequest<Answer>(key: string, ask: () => Promise<Answer>) {
  const [tries, setTries] = useState(1)
  const { answer: outcome, latest } = useLive<Outcome<Answer>>(key && `${key} ${tries}`, (deliver) => {
    let isWanted = true
    const settle = (settled: Outcome<Answer>) => isWanted && deliver(settled)
    ask().then(
      (answer) => settle({ answer }),
      (error) => settle({ error }),
    )
    return () => {
      isWanted = false
    }
  })
  return {
    answer: outcome?.answer,
    /** The latest answer. While a new key is loading, the answer for the key before. */
    latest: (outcome ?? latest)?.answer,
    /** Stays set during a retry. */
    error: (outcome ?? latest)?.error,
    isLoading: !outcome,
    tryAgain: () => setTries(tries + 1),
  }
}
