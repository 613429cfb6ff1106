import type { DocumentChange, StoredDocument } from './document.ts'
import type { DocumentStore } from './store.ts'

export interface Selection {
  run(store: DocumentStore): StoredDocument[]
  /** Ignores the limit and the offset. */
  matches(document: StoredDocument): boolean
  hasRange?: boolean
}

type ByPath<Document> = Map<string, Document>

export class LiveView {
  readonly #selection: Selection
  readonly #store: DocumentStore
  /** For a query with a limit or an offset: the documents that the client is shown. */
  #shown: ByPath<StoredDocument> = new Map()

  constructor(selection: Selection, store: DocumentStore) {
    this.#selection = selection
    this.#store = store
  }

  load(): StoredDocument[] {
    const documents = this.#selection.run(this.#store)
    if (this.#selection.hasRange) this.#shown = byPath(documents)
    return documents
  }

  /**
   * The changes that a returning client has missed, or undefined if it needs all documents again. For a query with a
   * limit or an offset, call `load` first, because `update` needs its result.
   */
  findMissedChanges(changes: DocumentChange[]): ByPath<StoredDocument | undefined> | undefined {
    const viewChanges = this.#findChanges(changes)
    // The server doesn't know which part of the list the client was shown, so it has to send the list again.
    return this.#selection.hasRange && viewChanges.size > 0 ? undefined : viewChanges
  }

  /** `undefined` stands for a document that has left the view. */
  update(changes: DocumentChange[]): ByPath<StoredDocument | undefined> {
    const viewChanges = this.#findChanges(changes)
    if (!this.#selection.hasRange || viewChanges.size === 0) return viewChanges
    const before = this.#shown
    this.load()
    return findDifferences(before, this.#shown)
  }

  #findChanges(changes: DocumentChange[]): ByPath<StoredDocument | undefined> {
    const viewChanges: ByPath<StoredDocument | undefined> = new Map()
    for (const { path, before, after } of changes) {
      if (this.#contains(after)) viewChanges.set(path, after)
      else if (this.#contains(before)) viewChanges.set(path, undefined)
    }
    return viewChanges
  }

  #contains(document: StoredDocument | undefined): boolean {
    return document !== undefined && this.#selection.matches(document)
  }
}

const byPath = (documents: StoredDocument[]) =>
  new Map(documents.map((document) => [document.path, document]))

function findDifferences(before: ByPath<StoredDocument>, after: ByPath<StoredDocument>) {
  const viewChanges: ByPath<StoredDocument | undefined> = new Map()
  for (const path of before.keys()) if (!after.has(path)) viewChanges.set(path, undefined)
  for (const [path, document] of after) if (before.get(path) !== document) viewChanges.set(path, document)
  return viewChanges
}
