import { useEffect, useEffectEvent, useState } from 'react'
import { type Listen, shareListener } from './shareListener.ts'

interface Live<Answer> {
  /** The last answer for the current key; missing while there is none. */
  answer: Answer | undefined
  /** The last answer for any key. */
  latest: Answer | undefined
}

/**
 * Keeps one listener going for a key that names all its inputs. What came for one key is never the answer for
 * another. The empty key listens to nothing. Listeners of the same `name` are one.
 */
export function useLive<Answer>(key: string, listen: Listen<Answer>, name?: string): Live<Answer> {
  const [last, setLast] = useState<{ key: string; answer: Answer }>()
  const start = useEffectEvent(listen)

  useEffect(() => {
    if (!key) return
    const deliver = (answer: Answer) => setLast({ key, answer })
    return name ? shareListener(name, start, deliver) : start(deliver, () => {})
  }, [key, name])

  return { answer: key && last?.key === key ? last.answer : undefined, latest: last?.answer }
}
