import type { DocumentChange, StoredDocument } from './document.ts'
import type { Steps } from './FairQueue.ts'
import type { Commit, DocumentStore } from './store.ts'

export interface Selection {
  run(store: DocumentStore): Steps<StoredDocument[]>
  matches(document: StoredDocument): boolean
  range?: { offset: number; limit: number; compare: (a: StoredDocument, b: StoredDocument) => number }
}

type ByPath<Document> = Map<string, Document>

export class LiveView {
  readonly #selection: Selection
  readonly #store: DocumentStore
  /** For a query with a limit or an offset: the documents that the client is shown, in order. */
  #shown: ByPath<StoredDocument> = new Map()
  /** The view already includes all commits up to this time. */
  #readTime: string

  constructor(selection: Selection, store: DocumentStore) {
    this.#selection = selection
    this.#store = store
    this.#readTime = store.readTime()
  }

  *load(): Steps<StoredDocument[]> {
    const documents = yield* this.#read()
    if (this.#selection.range) this.#shown = byPath(documents)
    return documents
  }

  /**
   * The changes that a returning client has missed, or undefined if it needs all documents again. For a query with a
   * limit or an offset, call `load` first, because `update` needs its result.
   */
  *findMissedChanges(changes: DocumentChange[]): Steps<ByPath<StoredDocument | undefined> | undefined> {
    const viewChanges = yield* this.#findChanges(changes)
    // The server doesn't know which part of the list the client was shown, so it has to send the list again.
    return this.#selection.range && viewChanges.size > 0 ? undefined : viewChanges
  }

  /** `undefined` stands for a document that has left the view. */
  *update({ changes, time }: Pick<Commit, 'changes' | 'time'>): Steps<ByPath<StoredDocument | undefined>> {
    if (time <= this.#readTime) return new Map()
    const { range } = this.#selection
    const viewChanges = yield* this.#findChanges(changes)
    return range && viewChanges.size > 0 ? yield* this.#updatePart(viewChanges, range) : viewChanges
  }

  *#findChanges(changes: DocumentChange[]): Steps<ByPath<StoredDocument | undefined>> {
    const viewChanges: ByPath<StoredDocument | undefined> = new Map()
    for (const { path, before, after } of changes) {
      yield
      if (this.#contains(after)) viewChanges.set(path, after)
      else if (this.#contains(before)) viewChanges.set(path, undefined)
    }
    return viewChanges
  }

  #contains(document: StoredDocument | undefined): boolean {
    return document !== undefined && this.#selection.matches(document)
  }

  #read(): Steps<StoredDocument[]> {
    this.#readTime = this.#store.readTime()
    return this.#selection.run(this.#store)
  }

  *#updatePart(viewChanges: ByPath<StoredDocument | undefined>, part: NonNullable<Selection['range']>) {
    const { offset, limit, compare } = part
    const before = this.#shown
    const oldLast = before.size === limit ? [...before.values()].at(-1) : undefined
    const documents = [...before.values()].filter(({ path }) => !viewChanges.has(path))
    for (const document of viewChanges.values()) {
      yield
      if (document) insertSorted(documents, document, compare)
    }
    // The documents after `oldLast`, and those that `offset` skips, are unknown here. If one of them may have moved
    // into the list, only a new query finds it.
    const newLast = documents[limit - 1]
    const isCertain = offset === 0 && (!oldLast || (newLast && compare(newLast, oldLast) <= 0))
    this.#shown = byPath(isCertain ? documents.slice(0, limit) : yield* this.#read())
    return findDifferences(before, this.#shown)
  }
}

const byPath = (documents: StoredDocument[]) =>
  new Map(documents.map((document) => [document.path, document]))

function insertSorted(
  sorted: StoredDocument[],
  document: StoredDocument,
  compare: (a: StoredDocument, b: StoredDocument) => number,
): void {
  let low = 0
  let high = sorted.length
  while (low < high) {
    const middle = (low + high) >> 1
    if (compare(sorted[middle] as StoredDocument, document) < 0) low = middle + 1
    else high = middle
  }
  sorted.splice(low, 0, document)
}

function findDifferences(before: ByPath<StoredDocument>, after: ByPath<StoredDocument>) {
  const viewChanges: ByPath<StoredDocument | undefined> = new Map()
  for (const path of before.keys()) if (!after.has(path)) viewChanges.set(path, undefined)
  for (const [path, document] of after) if (before.get(path) !== document) viewChanges.set(path, document)
  return viewChanges
}
