import type { StoredDocument } from './document.ts'
import { type RecordData, Records, workspaceOf } from './records.ts'
import type { DocumentStore } from './store.ts'

/** The reads that `MadeOnce` can track. */
export type Readable = Pick<Records, 'get' | 'read' | 'readOrEmpty' | 'readIn' | 'field'>

class NotedRecords extends Records {
  readonly #documents: DocumentStore
  readonly noted = new Map<string, StoredDocument | undefined>()

  constructor(documents: DocumentStore) {
    super(documents)
    this.#documents = documents
  }

  override get<T = RecordData>(path: string): T | undefined {
    this.#note(path)
    return super.get<T>(path)
  }

  override field(path: string, ...names: string[]): unknown {
    this.#note(path)
    return super.field(path, ...names)
  }

  #note(path: string): void {
    for (const one of [path, workspaceOf(path)]) this.noted.set(one, this.#documents.get(one))
  }
}

interface Kept<Made> {
  made: Made
  of: ReadonlyMap<string, StoredDocument | undefined>
}

/**
 * An LRU cache for values that are slow to compute from records and that many people need. A value is computed again
 * once one of its records has changed. Stored documents are never modified, only replaced, so comparing references is
 * enough.
 */
export class MadeOnce<Made> {
  readonly #documents: DocumentStore
  readonly #make: (records: Readable, path: string) => Made
  readonly #most: number
  readonly #kept = new Map<string, Kept<Made>>()

  constructor(documents: DocumentStore, make: (records: Readable, path: string) => Made, most = 100) {
    this.#documents = documents
    this.#make = make
    this.#most = most
  }

  /** `path` is the main record that the value is computed from. */
  get(path: string): Made {
    const kept = this.#kept.get(path)
    const current = kept && this.#isSame(kept) ? kept : this.#madeOf(path)
    this.#kept.delete(path)
    this.#kept.set(path, current)
    const [oldest = ''] = this.#kept.keys()
    if (this.#kept.size > this.#most) this.#kept.delete(oldest)
    return current.made
  }

  #isSame({ of }: Kept<Made>): boolean {
    for (const [path, document] of of) if (this.#documents.get(path) !== document) return false
    return true
  }

  #madeOf(path: string): Kept<Made> {
    const records = new NotedRecords(this.#documents)
    return { made: this.#make(records, path), of: records.noted }
  }
}
