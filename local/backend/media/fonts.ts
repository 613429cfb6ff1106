import type { Operations } from '../call.ts'

/** A workspace's own fonts. */
export const fonts: Operations = {}
