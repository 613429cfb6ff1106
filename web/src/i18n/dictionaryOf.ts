import type { Dictionary } from './messages.ts'

/** All the texts of some namespaces. */
export const dictionaryOf = (namespaces: object): Dictionary =>
  Object.assign({}, ...Object.values(namespaces))
