import { useEffect, useEffectEvent, useState } from 'react'

interface Live<Answer> {
  /** The last answer for the current key; missing while there is none. */
  answer: Answer | undefined
  /** The last answer for any key. */
  latest: Answer | undefined
}

/**
 * Keeps one listener going for a key that names all its inputs. What came for one key is never the answer for
 * another. The empty key listens to nothing.
 */
export function useLive<Answer>(
  key: string,
  listen: (deliver: (answer: Answer) => void) => () => void,
): Live<Answer> {
  const [last, setLast] = useState<{ key: string; answer: Answer }>()
  const start = useEffectEvent(listen)

  useEffect(() => {
    return key ? start((answer) => setLast({ key, answer })) : undefined
  }, [key])

  return { answer: key && last?.key === key ? last.answer : undefined, latest: last?.answer }
}
