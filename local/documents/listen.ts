/*
 * Keeps a client's targets up to date with the document store and streams what changes to it as
 * messages. A new target is checked for permission, gets its documents or the changes it missed,
 * and is then told that it is current. From then on, every commit passes through `#follow`, which
 * asks for permission again and sends what changed for each target. Both paths share the map of
 * targets and end a failing target through `#orRefuse`. The subscription to the store begins in
 * the constructor and lasts until `close`.
 */
import type { Caller } from '../caller.ts'
import { StatusError } from '../status.ts'
import type { Stream } from './channel.ts'
import { LiveView, type Selection } from './live.ts'
import { DocumentQuery, type StructuredQuery } from './query.ts'
import { mayReadCollection, mayReadDocument, refuse } from './rules.ts'
import type { Commit, DocumentChange, DocumentStore, StoredDocument } from './store.ts'
import { documentPathOf, pathOf, rootOf, toWire } from './wire.ts'

interface WireTarget {
  targetId: number
  query?: { parent: string; structuredQuery: StructuredQuery }
  documents?: { documents: string[] }
  resumeToken?: string
}

interface ListenRequest {
  database?: string
  addTarget?: WireTarget
  removeTarget?: number
}

/**
 * `mayRead` is a function and not a stored answer, because `#follow` asks it again at every
 * commit.
 */
interface Target {
  view: LiveView
  mayRead: () => boolean
}

/** How many documents a client stores at one go. Its page stands still meanwhile. */
const PORTION = 1000

/** The token of a client that has only a part of a list. Whoever comes back with it gets all of it again. */
const BEGUN = Buffer.from('begun').toString('base64')

const RPC_PERMISSION_DENIED = 7
const RPC_INVALID_ARGUMENT = 3

/** The stream of live answers: the client adds and removes targets, every commit updates them. */
export class ListenStream implements Stream {
  readonly #store: DocumentStore
  readonly #caller: Caller | undefined
  readonly #send: (message: unknown) => void
  readonly #targets = new Map<number, Target>()
  readonly #stop: () => void
  /**
   * Stays empty until a request names its database, and is kept for later requests that don't.
   */
  #root = ''

  constructor(store: DocumentStore, caller: Caller | undefined, send: (message: unknown) => void) {
    this.#store = store
    this.#caller = caller
    this.#send = send
    this.#stop = store.onCommit((commit) => this.#follow(commit))
  }

  receive(message: unknown): void {
    const request = message as ListenRequest
    // Has to come before `#add`, which hands the root to the query and puts it in front of the
    // document names it sends.
    if (request.database) this.#root = rootOf(request.database)
    if (request.addTarget) this.#add(request.addTarget)
    if (request.removeTarget) {
      this.#targets.delete(request.removeTarget)
      this.#sendTargetChange('REMOVE', request.removeTarget)
    }
  }

  close(): void {
    this.#stop()
    this.#targets.clear()
  }

  #add(wire: WireTarget): void {
    const id = wire.targetId
    this.#orRefuse(id, () => {
      const { selection, mayRead } = this.#selectionOf(wire)
      if (!mayRead()) refuse()
      const view = new LiveView(selection, this.#store)
      const documents = view.begin()
      this.#targets.set(id, { view, mayRead })
      this.#sendTargetChange('ADD', id)
      // Nothing awaits between `begin` and here, so no commit can slip in between the documents
      // and their time.
      const readTime = this.#store.readTime()
      // Undefined without a token of this run, and then the whole list is sent. An empty list of
      // changes still goes to `view.since`.
      const missed = this.#changesSince(wire.resumeToken)
      const news = missed && view.since(missed)
      if (news) this.#sendNews(news, id, readTime)
      else {
        // A client with a token already holds documents, so it has to be told to start over before
        // the full list arrives.
        if (wire.resumeToken) this.#sendTargetChange('RESET', id)
        for (const [index, document] of documents.entries()) {
          // With 2500 documents, a moment is sent before those at index 1000 and 2000. The one
          // after the loop covers the last 500.
          const isPortionFull = index > 0 && index % PORTION === 0
          // After a reset, the client would take what has not come again yet for gone.
          if (isPortionFull && !wire.resumeToken) this.#sendConsistentMoment(readTime, BEGUN)
          this.#sendDocument(document, id)
        }
      }
      this.#sendTargetChange('CURRENT', id, { readTime, resumeToken: this.#tokenOf(readTime) })
      this.#sendConsistentMoment(readTime)
    })
  }

  #selectionOf(wire: WireTarget): { selection: Selection; mayRead: () => boolean } {
    if (wire.query) {
      const query = new DocumentQuery(pathOf(wire.query.parent), wire.query.structuredQuery, this.#root)
      return { selection: query, mayRead: () => mayReadCollection(this.#caller, query, this.#store) }
    }
    const paths = (wire.documents?.documents ?? []).map(documentPathOf)
    return {
      selection: {
        // A path without a document adds nothing to the result, so the list may be shorter than
        // `paths`.
        run: (store) => paths.flatMap((path) => store.get(path) ?? []),
        matches: ({ path }) => paths.includes(path),
      },
      // A single unreadable document refuses the whole target.
      mayRead: () => paths.every((path) => mayReadDocument(this.#caller, path, this.#store)),
    }
  }

  #follow({ changes, time }: Commit): void {
    // The moment is sent once, after all targets have their news, so the client sees a commit as a
    // whole. A commit that concerns no target sends nothing.
    let isConcerned = false
    // `#orRefuse` may delete the current target during this loop, which a `Map` allows.
    for (const [id, { view, mayRead }] of this.#targets) {
      this.#orRefuse(id, () => {
        if (!mayRead()) refuse()
        const news = view.follow(changes)
        if (news.size > 0) isConcerned = true
        this.#sendNews(news, id, time)
      })
    }
    if (isConcerned) this.#sendConsistentMoment(time)
  }

  /** A target that may not be read, or asks for what can't be, ends alone. */
  #orRefuse(id: number, action: () => void): void {
    try {
      action()
    } catch (error) {
      // Any other error is no answer for the client and goes on to the caller.
      if (!(error instanceof StatusError)) throw error
      this.#targets.delete(id)
      const code = error.status === 'PERMISSION_DENIED' ? RPC_PERMISSION_DENIED : RPC_INVALID_ARGUMENT
      this.#sendTargetChange('REMOVE', id, { cause: { code, message: error.message } })
    }
  }

  #sendNews(news: Map<string, StoredDocument | undefined>, id: number, readTime: string): void {
    for (const [path, document] of news) {
      if (document) this.#sendDocument(document, id)
      else this.#sendRemoval(path, id, readTime)
    }
  }

  #sendRemoval(path: string, id: number, readTime: string): void {
    const gone = { document: this.#root + path, removedTargetIds: [id], readTime }
    // A document that still exists has only left the selection. Otherwise it was deleted.
    this.#send(this.#store.get(path) ? { documentRemove: gone } : { documentDelete: gone })
  }

  #sendDocument(document: StoredDocument, targetId: number): void {
    this.#send({ documentChange: { document: toWire(document, this.#root), targetIds: [targetId] } })
  }

  #sendTargetChange(targetChangeType: string, targetId: number, more: object = {}): void {
    this.#send({ targetChange: { targetChangeType, targetIds: [targetId], ...more } })
  }

  #sendConsistentMoment(readTime: string, resumeToken = this.#tokenOf(readTime)): void {
    this.#send({ targetChange: { targetChangeType: 'NO_CHANGE', readTime, resumeToken } })
  }
  /** By the token, a client that comes back tells what it has seen. */
  #tokenOf(readTime: string): string {
    // `#changesSince` splits at the blank, so neither the run nor the time may contain one.
    return Buffer.from(`${this.#store.run} ${readTime}`).toString('base64')
  }

  #changesSince(token = ''): DocumentChange[] | undefined {
    const [run, readTime = ''] = Buffer.from(token, 'base64').toString().split(' ')
    return run === this.#store.run ? this.#store.changesSince(readTime) : undefined
  }
}
