import { expect } from 'vitest'

/** What a test expects of an operation that says no. */
export const refusal = (status: string, message: RegExp) => ({
  error: expect.objectContaining({ status, message: expect.stringMatching(message) }),
})
