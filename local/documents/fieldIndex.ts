import type { Fields } from './values.ts'

/**
 * Computes the key under which the index finds a document, such as its e-mail address. Undefined leaves the document
 * out. Must not throw, whatever the fields contain.
 */
export type KeyOf = (fields: Fields) => string | undefined

export class FieldIndex {
  readonly #keyOf: KeyOf
  /** A single path is stored without a set, to save memory. */
  readonly #paths = new Map<string, string | Set<string>>()

  constructor(keyOf: KeyOf) {
    this.#keyOf = keyOf
  }

  find(key: string): Iterable<string> {
    const found = this.#paths.get(key) ?? []
    return typeof found === 'string' ? [found] : found
  }

  update(path: string, before: Fields | undefined, after: Fields | undefined): void {
    const [oldKey, newKey] = [before, after].map((fields) => fields && this.#keyOf(fields))
    if (oldKey === newKey) return
    if (oldKey !== undefined) this.#remove(oldKey, path)
    if (newKey !== undefined) this.#add(newKey, path)
  }

  #add(key: string, path: string): void {
    const existing = this.#paths.get(key)
    if (existing instanceof Set) existing.add(path)
    else this.#paths.set(key, existing === undefined ? path : new Set([existing, path]))
  }

  #remove(key: string, path: string): void {
    const paths = this.#paths.get(key)
    if (paths instanceof Set) paths.delete(path)
    if (typeof paths === 'string' || paths?.size === 0) this.#paths.delete(key)
  }
}
