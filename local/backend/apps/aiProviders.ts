import type { Operations } from '../call.ts'

/** A workspace's own AI keys. */
export const aiProviders: Operations = {}
