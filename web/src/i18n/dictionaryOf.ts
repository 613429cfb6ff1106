/*
 * Merges the exported namespaces of a module into one flat dictionary; on a duplicate key the
 * later one wins.
 */
import type { Dictionary } from './messages.ts'

export const dictionaryOf = (namespaces: object): Dictionary =>
  Object.assign({}, ...Object.values(namespaces))
