import { useRef } from 'react'

/**
 * For what makes something new: every try has the same id until one has worked, so that a second one after a lost answer
 * makes nothing twice.
 */
export function useSameTry() {
  const attemptId = useRef('')
  return async <Answer>(make: (attemptId: string) => Promise<Answer>): Promise<Answer> => {
    attemptId.current ||= crypto.randomUUID()
    const answer = await make(attemptId.current)
    attemptId.current = ''
    return answer
  }
}
