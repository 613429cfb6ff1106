/** Used by tests that call `vi.mock('…/services/database.ts')`. */
export const db = {}
