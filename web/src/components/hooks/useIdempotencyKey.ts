import { useRef } from 'react'

/**
 * Returns a function that calls `create` with an idempotency key. The key stays the same until a call succeeds or
 * `request` changes, so a retry after a lost answer creates no duplicate.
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
