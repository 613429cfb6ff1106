/*
 * Builds a matcher for an answer whose `error` has this status and a fitting message.
 */
import { expect } from 'vitest'

export const refusal = (status: string, message: RegExp) => ({
  error: expect.objectContaining({ status, message: expect.stringMatching(message) }),
})
