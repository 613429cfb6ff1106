import { expect } from 'vitest'

/** The expected answer when an operation is refused. */
export const refusal = (status: string, message: RegExp) => ({
  error: expect.objectContaining({ status, message: expect.stringMatching(message) }),
})
