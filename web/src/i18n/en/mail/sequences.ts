/**
 * Exports an empty set of texts, so spreading it into a pack adds no keys.
 */
export const sequences = {}
