import type { Caller } from '../caller.ts'
import { StatusError } from '../status.ts'
import type { Stream } from './channel.ts'
import { DocumentQuery, type StructuredQuery } from './query.ts'
import { mayReadCollection, mayReadDocument } from './rules.ts'
import type { Commit, DocumentStore, StoredDocument } from './store.ts'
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

/** What one target shows: a query's documents or some named ones. */
interface View {
  mayRead(): boolean
  covers(path: string): boolean
  documents(): StoredDocument[]
}

interface Target {
  view: View
  shown: Set<string>
}

const RPC_PERMISSION_DENIED = 7
const RPC_INVALID_ARGUMENT = 3

/** The stream of live answers: the client adds and removes targets, every commit updates them. */
export class ListenStream implements Stream {
  readonly #store: DocumentStore
  readonly #caller: Caller | undefined
  readonly #send: (message: unknown) => void
  readonly #targets = new Map<number, Target>()
  readonly #stop: () => void
  #root = ''

  constructor(store: DocumentStore, caller: Caller | undefined, send: (message: unknown) => void) {
    this.#store = store
    this.#caller = caller
    this.#send = send
    this.#stop = store.onCommit((commit) => this.#follow(commit))
  }

  receive(message: unknown): void {
    const request = message as ListenRequest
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
    try {
      const view = this.#viewOf(wire)
      if (!view.mayRead()) {
        this.#refuse(id)
        return
      }
      this.#sendTargetChange('ADD', id)
      if (wire.resumeToken) this.#sendTargetChange('RESET', id)
      const documents = view.documents()
      this.#targets.set(id, { view, shown: new Set(documents.map(({ path }) => path)) })
      for (const document of documents) this.#sendDocument(document, id)
      const readTime = this.#store.readTime()
      this.#sendTargetChange('CURRENT', id, {
        readTime,
        resumeToken: Buffer.from(readTime).toString('base64'),
      })
      this.#sendConsistentMoment(readTime)
    } catch (error) {
      if (!(error instanceof StatusError)) throw error
      this.#sendTargetChange('REMOVE', id, { cause: { code: RPC_INVALID_ARGUMENT, message: error.message } })
    }
  }

  #viewOf(wire: WireTarget): View {
    if (wire.query) {
      const query = new DocumentQuery(pathOf(wire.query.parent), wire.query.structuredQuery, this.#root)
      return {
        mayRead: () => mayReadCollection(this.#caller, query, this.#store),
        covers: (path) => query.covers(path),
        documents: () => query.run(this.#store),
      }
    }
    const paths = (wire.documents?.documents ?? []).map(documentPathOf)
    return {
      mayRead: () => paths.every((path) => mayReadDocument(this.#caller, path, this.#store)),
      covers: (path) => paths.includes(path),
      documents: () => paths.flatMap((path) => this.#store.get(path) ?? []),
    }
  }

  #follow({ changes, time }: Commit): void {
    if (changes.length === 0 || this.#targets.size === 0) return
    for (const [id, target] of this.#targets) {
      if (!target.view.mayRead()) {
        this.#targets.delete(id)
        this.#refuse(id)
        continue
      }
      const concerned = changes.filter(({ path }) => target.view.covers(path))
      if (concerned.length > 0)
        this.#update(id, target, new Map(concerned.map((change) => [change.path, change.after])), time)
    }
    this.#sendConsistentMoment(time)
  }

  #update(
    id: number,
    target: Target,
    changed: Map<string, StoredDocument | undefined>,
    readTime: string,
  ): void {
    const documents = target.view.documents()
    const shown = new Set(documents.map(({ path }) => path))
    for (const document of documents) {
      if (changed.has(document.path) || !target.shown.has(document.path)) this.#sendDocument(document, id)
    }
    for (const path of target.shown) {
      if (shown.has(path)) continue
      const gone = { document: this.#root + path, removedTargetIds: [id], readTime }
      this.#send(this.#store.get(path) ? { documentRemove: gone } : { documentDelete: gone })
    }
    target.shown = shown
  }

  #sendDocument(document: StoredDocument, targetId: number): void {
    this.#send({ documentChange: { document: toWire(document, this.#root), targetIds: [targetId] } })
  }

  #refuse(id: number): void {
    const message = 'Missing or insufficient permissions.'
    this.#sendTargetChange('REMOVE', id, { cause: { code: RPC_PERMISSION_DENIED, message } })
  }

  #sendTargetChange(targetChangeType: string, targetId: number, more: object = {}): void {
    this.#send({ targetChange: { targetChangeType, targetIds: [targetId], ...more } })
  }

  #sendConsistentMoment(readTime: string): void {
    const resumeToken = Buffer.from(readTime).toString('base64')
    this.#send({ targetChange: { targetChangeType: 'NO_CHANGE', readTime, resumeToken } })
  }
}
