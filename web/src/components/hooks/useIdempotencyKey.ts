import { useRef } from 'react'

/**
 * Returns a function that runs a call with an idempotency key, for calls that create something. The key stays the same
 * until a call has succeeded, so that a retry after a lost answer creates no duplicate. A different `request`, which
 * says what is created, gets a new key.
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
