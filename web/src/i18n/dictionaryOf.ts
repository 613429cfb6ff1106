import type { Dictionary } from './messages.ts'

/** Merges the texts of several namespaces into one dictionary. */
export const dictionaryOf = (namespaces: object): Dictionary =>
  Object.assign({}, ...Object.values(namespaces))
