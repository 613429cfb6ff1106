import type { Operations } from '../../call.ts'

/** Fetching contacts straight from another tool, with a key of it. */
export const apiImports: Operations = {}
