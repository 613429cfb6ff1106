import type { Operations } from '../../call.ts'

/** The keys that other programs work with. */
export const apiKeys: Operations = {}
