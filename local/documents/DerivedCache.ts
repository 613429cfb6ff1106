import type { StoredDocument } from './document.ts'
import { type RecordData, Records, workspaceOf } from './records.ts'
import type { DocumentStore } from './store.ts'

export type ReadableRecords = Pick<Records, 'get' | 'read' | 'readOrEmpty' | 'readIn' | 'field'>

class TrackedRecords extends Records {
  readonly #documents: DocumentStore
  readonly sources = new Map<string, StoredDocument | undefined>()

  constructor(documents: DocumentStore) {
    super(documents)
    this.#documents = documents
  }

  override get<T = RecordData>(path: string): T | undefined {
    this.#trackSource(path)
    return super.get<T>(path)
  }

  override field(path: string, ...names: string[]): unknown {
    this.#trackSource(path)
    return super.field(path, ...names)
  }

  #trackSource(path: string): void {
    // If the workspace has been deleted, `Records` returns nothing, so the value depends on the workspace's record too.
    for (const one of [path, workspaceOf(path)]) this.sources.set(one, this.#documents.get(one))
  }
}

interface CacheEntry<Value> {
  value: Value
  sources: ReadonlyMap<string, StoredDocument | undefined>
}

/**
 * An LRU cache for values that are computed from records. A value is computed again once one of its records has
 * changed. Stored documents are never modified, only replaced, so comparing references is enough.
 */
export class DerivedCache<Value> {
  readonly #documents: DocumentStore
  readonly #computeValue: (records: ReadableRecords, path: string) => Value
  readonly #maxEntries: number
  readonly #entries = new Map<string, CacheEntry<Value>>()

  constructor(
    documents: DocumentStore,
    computeValue: (records: ReadableRecords, path: string) => Value,
    maxEntries = 100,
  ) {
    this.#documents = documents
    this.#computeValue = computeValue
    this.#maxEntries = maxEntries
  }

  get(path: string): Value {
    const cached = this.#entries.get(path)
    const current = cached && this.#isCurrent(cached) ? cached : this.#compute(path)
    this.#entries.delete(path)
    this.#entries.set(path, current)
    const [oldest = ''] = this.#entries.keys()
    if (this.#entries.size > this.#maxEntries) this.#entries.delete(oldest)
    return current.value
  }

  #isCurrent({ sources }: CacheEntry<Value>): boolean {
    for (const [path, document] of sources) if (this.#documents.get(path) !== document) return false
    return true
  }

  #compute(path: string): CacheEntry<Value> {
    const records = new TrackedRecords(this.#documents)
    return { value: this.#computeValue(records, path), sources: records.sources }
  }
}
