import type { Operations } from '../call.ts'

/** Reading the look and the voice of a business off its web site. */
export const scanning: Operations = {}
