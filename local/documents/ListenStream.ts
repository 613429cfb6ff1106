import type { Caller } from '../caller.ts'
import { type Status, StatusError } from '../status.ts'
import type { DocumentChange, StoredDocument } from './document.ts'
import { estimateMemory } from './entries.ts'
import type { FairQueue, Steps } from './FairQueue.ts'
import { LiveView, type Selection } from './LiveView.ts'
import { memberPath } from './membership.ts'
import { DocumentQuery, type StructuredQuery } from './query.ts'
import { denyPermission, mayReadCollection, mayReadDocument } from './rules.ts'
import { type Commit, type DocumentStore, listChangedPaths } from './store.ts'
import type { Fail, Send, Stream } from './WebChannelSession.ts'
import { isTime } from './wellFormed.ts'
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

interface Target {
  view: LiveView
  mayRead: () => boolean
  watchedPaths: string[]
}

type Selected = Pick<Target, 'mayRead' | 'watchedPaths'> & { selection: Selection }

const MAX_TARGETS = 1000
const MAX_DOCUMENTS = 100

/** Larger portions of a list would freeze the client's page for too long. */
const PORTION_SIZE = 1000

/**
 * The resume token that the client gets while only a part of a list has been sent. If it resumes with this token, it
 * gets the whole list again.
 */
const PARTIAL_TOKEN = Buffer.from('begun').toString('base64')

const RPC_CODES: Partial<Record<Status, number>> = {
  INVALID_ARGUMENT: 3,
  PERMISSION_DENIED: 7,
  RESOURCE_EXHAUSTED: 8,
  FAILED_PRECONDITION: 9,
}

interface Services {
  store: DocumentStore
  work: FairQueue
}

export class ListenStream implements Stream {
  readonly #store: DocumentStore
  readonly #work: FairQueue
  readonly #caller: Caller | undefined
  readonly #send: Send
  readonly #targets = new Map<number, Target>()
  readonly #listener: (commit: Commit) => void
  readonly #pendingCommits: Commit[] = []
  #root = ''
  #isClosed = false

  constructor({ store, work }: Services, caller: Caller | undefined, send: Send, fail: Fail) {
    this.#store = store
    this.#work = work
    this.#caller = caller
    this.#send = send
    this.#listener = (commit) => {
      this.#pendingCommits.push(commit)
      void this.#schedule(this.#applyPendingCommits()).catch(fail)
    }
  }

  receive(request: ListenRequest): Promise<void> {
    return this.#schedule(this.#handleRequest(request))
  }

  close(): void {
    this.#isClosed = true
    for (const { watchedPaths } of this.#targets.values()) {
      for (const path of watchedPaths) this.#store.unwatch(path, this.#listener)
    }
    this.#targets.clear()
  }

  #schedule(steps: Steps): Promise<void> {
    return this.#work.run(this.#caller?.uid ?? this, this.#untilClosed(steps))
  }

  *#untilClosed(steps: Steps): Steps {
    while (!this.#isClosed && !steps.next().done) yield
  }

  *#handleRequest({ database, addTarget, removeTarget }: ListenRequest): Steps {
    if (database) this.#root = rootOf(database)
    if (addTarget) yield* this.#addTarget(addTarget)
    if (removeTarget) {
      this.#removeTarget(removeTarget)
      this.#sendTargetChange('REMOVE', removeTarget)
    }
  }

  #removeTarget(id: number): void {
    const { watchedPaths } = this.#targets.get(id) ?? {}
    if (!watchedPaths) return
    this.#targets.delete(id)
    const others = [...this.#targets.values()]
    for (const path of watchedPaths) {
      if (!others.some((other) => other.watchedPaths.includes(path)))
        this.#store.unwatch(path, this.#listener)
    }
  }

  *#addTarget(wire: WireTarget): Steps {
    const id = wire.targetId
    if (!Number.isSafeInteger(id)) throw new StatusError('INVALID_ARGUMENT', 'A target has a number.')
    // Pending commits go first, since the client ignores a snapshot that is older than the last one.
    yield* this.#applyPendingCommits()
    yield* this.#removeOnError(id, this.#startTarget(id, wire))
  }

  *#startTarget(id: number, wire: WireTarget): Steps {
    this.#removeTarget(id)
    if (this.#targets.size >= MAX_TARGETS) {
      throw new StatusError('RESOURCE_EXHAUSTED', 'This connection follows too much at once.')
    }
    const { selection, mayRead, watchedPaths } = this.#selectionOf(wire)
    if (!mayRead()) denyPermission()
    const view = new LiveView(selection, this.#store)
    // Later commits are queued, and update the target once it is complete.
    this.#targets.set(id, { view, mayRead, watchedPaths })
    for (const path of watchedPaths) this.#store.watch(path, this.#listener)
    const readTime = this.#store.readTime()
    const missedChanges = this.#changesSince(wire.resumeToken)
    const canSkipQuery = missedChanges && !selection.range
    const documents = canSkipQuery ? [] : yield* view.load()
    this.#sendTargetChange('ADD', id)
    const viewChanges = missedChanges && (yield* view.findMissedChanges(missedChanges))
    if (viewChanges) yield* this.#sendChanges(viewChanges, id, readTime)
    else {
      if (wire.resumeToken) this.#sendTargetChange('RESET', id)
      for (const [index, document] of documents.entries()) {
        yield
        const isPortionFull = index > 0 && index % PORTION_SIZE === 0
        // After a reset, documents that are missing from the next snapshot count as removed. So the whole list goes
        // into one snapshot.
        if (isPortionFull && !wire.resumeToken) this.#sendSnapshot(readTime, PARTIAL_TOKEN)
        this.#sendDocument(document, id)
      }
    }
    this.#sendTargetChange('CURRENT', id, { readTime, resumeToken: this.#buildResumeToken(readTime) })
    this.#sendSnapshot(readTime)
  }

  #selectionOf({ query: wire, documents }: WireTarget): Selected {
    if (wire) {
      const query = new DocumentQuery(pathOf(wire.parent), wire.structuredQuery, this.#root)
      const mayRead = () => mayReadCollection(this.#caller, query, this.#store)
      return { selection: query, mayRead, watchedPaths: this.#withMemberships([query.collection]) }
    }
    const names = documents?.documents ?? []
    if (!Array.isArray(names) || names.length > MAX_DOCUMENTS) {
      throw new StatusError('INVALID_ARGUMENT', `A target names up to ${MAX_DOCUMENTS} documents.`)
    }
    const paths = names.map(documentPathOf)
    return {
      selection: {
        *run(store) {
          return paths.flatMap((path) => store.get(path) ?? [])
        },
        matches: ({ path }) => paths.includes(path),
      },
      mayRead: () => paths.every((path) => mayReadDocument(this.#caller, path, this.#store)),
      watchedPaths: this.#withMemberships(paths),
    }
  }

  /**
   * Also watches the caller's membership of each workspace. If their role changes, `#update` checks again what they may
   * read.
   */
  #withMemberships(paths: string[]): string[] {
    const { uid } = this.#caller ?? {}
    const workspaces = new Set(paths.flatMap((path) => /^workspaces\/([^/]+)/.exec(path)?.[1] ?? []))
    return uid ? [...paths, ...[...workspaces].map((wsId) => memberPath(wsId, uid))] : paths
  }

  *#applyPendingCommits(): Steps {
    for (let commit = this.#pendingCommits.shift(); commit; commit = this.#pendingCommits.shift())
      yield* this.#applyCommit(commit)
  }

  *#applyCommit(commit: Commit): Steps {
    const changedPaths = listChangedPaths(commit.changes)
    let hasChanged = false
    for (const [id, target] of this.#targets) {
      yield
      if (!target.watchedPaths.some((path) => changedPaths.has(path))) continue
      if (yield* this.#removeOnError(id, this.#update(id, target, commit))) hasChanged = true
    }
    if (hasChanged) this.#sendSnapshot(commit.time)
  }

  *#update(id: number, { view, mayRead }: Target, commit: Commit): Steps<boolean> {
    if (!mayRead()) denyPermission()
    const viewChanges = yield* view.update(commit)
    yield* this.#sendChanges(viewChanges, id, commit.time)
    return viewChanges.size > 0
  }

  *#removeOnError<Result>(id: number, steps: Steps<Result>): Steps<Result | undefined> {
    try {
      return yield* steps
    } catch (error) {
      if (!(error instanceof StatusError)) throw error
      this.#removeTarget(id)
      const code = RPC_CODES[error.status] ?? RPC_CODES.INVALID_ARGUMENT
      this.#sendTargetChange('REMOVE', id, { cause: { code, message: error.message } })
      return undefined
    }
  }

  *#sendChanges(viewChanges: Map<string, StoredDocument | undefined>, id: number, readTime: string): Steps {
    for (const [path, document] of viewChanges) {
      yield
      // Until the client acknowledges the message, this version of the document stays in memory, even if the store has
      // a newer one. So its size counts towards the limit of `WebChannelSession`.
      if (document) this.#sendDocument(document, id, estimateMemory(document))
      else this.#sendRemoval(path, id, readTime)
    }
  }

  #sendRemoval(path: string, id: number, readTime: string): void {
    const removal = { document: this.#root + path, removedTargetIds: [id], readTime }
    this.#send(this.#store.get(path) ? { documentRemove: removal } : { documentDelete: removal })
  }

  #sendDocument(document: StoredDocument, targetId: number, heldBytes = 0): void {
    this.#send(
      { documentChange: { document: toWire(document, this.#root), targetIds: [targetId] } },
      heldBytes,
    )
  }

  #sendTargetChange(targetChangeType: string, targetId: number, more: object = {}): void {
    this.#send({ targetChange: { targetChangeType, targetIds: [targetId], ...more } })
  }

  #sendSnapshot(readTime: string, resumeToken = this.#buildResumeToken(readTime)): void {
    this.#send({ targetChange: { targetChangeType: 'NO_CHANGE', readTime, resumeToken } })
  }

  #buildResumeToken(readTime: string): string {
    return Buffer.from(`${this.#store.runId} ${readTime}`).toString('base64')
  }

  #changesSince(token = ''): DocumentChange[] | undefined {
    const [run, readTime = ''] = Buffer.from(String(token), 'base64').toString().split(' ')
    return run === this.#store.runId && isTime(readTime) ? this.#store.changesSince(readTime) : undefined
  }
}
