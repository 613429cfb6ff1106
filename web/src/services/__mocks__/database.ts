/**
 * Gives tests that mock the database module an empty `db`.
 */
export const db = {}
