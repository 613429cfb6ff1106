/** What tests of screens get by `vi.mock('…/services/database.ts')`: no database is there to ask. */
export const db = {}
