import { useRef } from 'react'

/**
 * Returns a function that runs a call with an idempotency key, so that a retry after a lost answer creates no
 * duplicate. A different `request` gets a new key.
 */
export function useIdempotencyKey() {
  const last = useRef({ attemptId: '', request: '' })
  return async <Answer>(create: (attemptId: string) => Promise<Answer>, request = ''): Promise<Answer> => {
    const { current } = last
    if (!current.attemptId || current.request !== request)
      last.current = { attemptId: crypto.randomUUID(), request }
    const { attemptId } = last.current
    const answer = await create(attemptId)
    if (last.current.attemptId === attemptId) last.current = { attemptId: '', request }
    return answer
  }
}
