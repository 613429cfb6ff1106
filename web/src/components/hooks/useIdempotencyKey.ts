import { useRef } from 'react'

/**
 * Runs a call that creates something, with an idempotency key. The key stays the same until a call has succeeded, so
 * that a retry after a lost answer creates no duplicate. A different `wish`, which says what is created, gets a new
 * key.
 */
export function useIdempotencyKey() {
  const last = useRef({ attemptId: '', wish: '' })
  return async <Answer>(make: (attemptId: string) => Promise<Answer>, wish = ''): Promise<Answer> => {
    const { current } = last
    if (!current.attemptId || current.wish !== wish) last.current = { attemptId: crypto.randomUUID(), wish }
    const { attemptId } = last.current
    const answer = await make(attemptId)
    if (last.current.attemptId === attemptId) last.current = { attemptId: '', wish }
    return answer
  }
}
