import type { Fields } from './values.ts'

/**
 * Computes the key under which the index finds a document, such as its e-mail address. Undefined leaves the document
 * out. Must not throw, whatever the fields contain.
 */
export type KeyOf = (fields: Fields) => string | undefined

export class FieldIndex {
  readonly #keyOf: KeyOf
  readonly #paths = new Map<string, Set<string>>()

  constructor(keyOf: KeyOf) {
    this.#keyOf = keyOf
  }

  find(key: string): Iterable<string> {
    return this.#paths.get(key) ?? []
  }

  update(path: string, before: Fields | undefined, after: Fields | undefined): void {
    const [oldKey, newKey] = [before, after].map((fields) => fields && this.#keyOf(fields))
    if (oldKey === newKey) return
    if (oldKey !== undefined) this.#paths.get(oldKey)?.delete(path)
    if (newKey !== undefined) this.#paths.set(newKey, (this.#paths.get(newKey) ?? new Set()).add(path))
  }
}
