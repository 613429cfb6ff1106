import { useState } from 'react'
import { useLive } from './useLive.ts'

interface Outcome<Answer> {
  answer?: Answer
  error?: unknown
}

/** Asks once for each key, which names all its inputs, and again by `tryAgain`. The empty key asks for nothing. */
export function useAnswer<Answer>(key: string, ask: () => Promise<Answer>) {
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
    /** Also what was answered to the question before, until this one is. */
    latest: (outcome ?? latest)?.answer,
    /** Stays while it is asked once more. */
    error: (outcome ?? latest)?.error,
    isLoading: !outcome,
    tryAgain: () => setTries(tries + 1),
  }
}
