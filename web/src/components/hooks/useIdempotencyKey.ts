import { useRef } from 'react'

/**
 * The idempotency key of what makes something new: every try has the same `attemptId` until one has worked, so that a
 * second one after a lost answer makes nothing twice. `wish` says what is asked for: another one gets another key.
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
