import { useEffect, useEffectEvent, useState } from 'react'
import { type Listen, shareListener } from './shareListener.ts'

interface LiveAnswer<Answer> {
  /** The answer for the current key. */
  answer: Answer | undefined
  /** The last answer for any key. */
  latest: Answer | undefined
}

/**
 * `key` must contain everything that `listen` depends on. Nothing is started while `key` is empty. Components that pass
 * the same `name` share one listener.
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
