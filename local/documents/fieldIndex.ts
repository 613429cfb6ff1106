import type { Fields } from './values.ts'

/** What a document is found by, if by anything. It must take whatever a record may hold. */
export type KeyOf = (fields: Fields) => string | undefined

/** The paths of one collection's documents, by what they hold. */
export class FieldIndex {
  readonly #keyOf: KeyOf
  /** Most keys have one document, and a set for each would take far more memory. */
  readonly #paths = new Map<string, string | Set<string>>()

  constructor(keyOf: KeyOf) {
    this.#keyOf = keyOf
  }

  find(key: string): Iterable<string> {
    const found = this.#paths.get(key) ?? []
    return typeof found === 'string' ? [found] : found
  }

  change(path: string, before: Fields | undefined, after: Fields | undefined): void {
    const [from, to] = [before, after].map((fields) => fields && this.#keyOf(fields))
    if (from === to) return
    if (from !== undefined) this.#remove(from, path)
    if (to !== undefined) this.#add(to, path)
  }

  #add(key: string, path: string): void {
    const others = this.#paths.get(key)
    if (others instanceof Set) others.add(path)
    else this.#paths.set(key, others === undefined ? path : new Set([others, path]))
  }

  #remove(key: string, path: string): void {
    const paths = this.#paths.get(key)
    if (paths instanceof Set) paths.delete(path)
    if (typeof paths === 'string' || paths?.size === 0) this.#paths.delete(key)
  }
}
