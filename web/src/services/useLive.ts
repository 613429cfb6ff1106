import { useEffect, useEffectEvent, useState } from 'react'
import { type Listen, shareListener } from './shareListener.ts'

interface LiveAnswer<Answer> {
  /** The answer for the current key. Undefined until it arrives. */
  answer: Answer | undefined
  /** The last answer for any key. */
  latest: Answer | undefined
}

/**
 * Runs a live listener for `key`, which must contain all its inputs. Does nothing if `key` is empty. Components that
 * pass the same `name` share one listener.
 */
export function useLive<Answer>(key: string, listen: Listen<Answer>, name?: string): LiveAnswer<Answer> {
  const [last, setLast] = useState<{ key: string; answer: Answer }>()
  const start = useEffectEvent(listen)

  useEffect(() => {
    if (!key) return
    const deliver = (answer: Answer) => setLast({ key, answer })
    return name ? shareListener(name, start, deliver) : start(deliver, () => {})
  }, [key, name])

  return { answer: key && last?.key === key ? last.answer : undefined, latest: last?.answer }
}
