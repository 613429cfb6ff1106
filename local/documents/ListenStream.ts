/*
 * Serves a client's listeners over one stream: it sends what each target selects, then what every
 * relevant commit changes in it. `receive` starts and removes targets; a start checks permission,
 * watches paths in the store, and sends either the whole list or only what a resuming client
 * missed. After that, the store calls `#applyCommit`, which checks permission again and passes the
 * changes through the target's `LiveView`. A `StatusError` ends only the target concerned. `close`
 * must be called at the end, since it removes the watches from the store.
 */
import type { Caller } from '../caller.ts'
import { type Status, StatusError } from '../status.ts'
import type { DocumentChange, StoredDocument } from './document.ts'
import { LiveView, type Selection } from './LiveView.ts'
import { memberPath } from './membership.ts'
import { DocumentQuery, type StructuredQuery } from './query.ts'
import { denyPermission, mayReadCollection, mayReadDocument } from './rules.ts'
import { type Commit, type DocumentStore, listChangedPaths } from './store.ts'
import type { Send, Stream } from './WebChannelSession.ts'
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
  /**
   * Paths whose changes concern this target: its collection or documents, and the caller's
   * memberships.
   */
  watchedPaths: string[]
}

type Selected = Pick<Target, 'mayRead' | 'watchedPaths'> & { selection: Selection }

const RPC_CODES: Partial<Record<Status, number>> = {
  INVALID_ARGUMENT: 3,
  PERMISSION_DENIED: 7,
  FAILED_PRECONDITION: 9,
}

export class ListenStream implements Stream {
  readonly #store: DocumentStore
  readonly #caller: Caller | undefined
  readonly #send: Send
  readonly #targets = new Map<number, Target>()
  /**
   * One function serves all targets, because `unwatch` needs the same reference that `watch` was
   * given.
   */
  readonly #listener = (commit: Commit) => this.#applyCommit(commit)
  #root = ''

  constructor(store: DocumentStore, caller: Caller | undefined, send: Send) {
    this.#store = store
    this.#caller = caller
    this.#send = send
  }

  receive({ database, addTarget, removeTarget }: ListenRequest): void {
    // The root is kept for later requests, which may leave out the database. It goes before each
    // path in the names that are sent.
    if (database) this.#root = rootOf(database)
    if (addTarget) {
      const id = addTarget.targetId
      // This is checked outside `#removeOnError`, since an error there is reported under the
      // target's id.
      if (!Number.isSafeInteger(id)) throw new StatusError('INVALID_ARGUMENT', 'A target has a number.')
      this.#removeOnError(id, () => this.#startTarget(id, addTarget))
    }
    if (removeTarget) {
      this.#removeTarget(removeTarget)
      this.#sendTargetChange('REMOVE', removeTarget)
    }
  }

  close(): void {
    for (const id of [...this.#targets.keys()]) this.#removeTarget(id)
  }

  #removeTarget(id: number): void {
    const { watchedPaths } = this.#targets.get(id) ?? {}
    if (!watchedPaths) return
    this.#targets.delete(id)
    // The target is already out of the map here, so these are the ones that stay. A path that one
    // of them also watches, such as a shared membership, must stay watched.
    const others = [...this.#targets.values()]
    for (const path of watchedPaths) {
      if (!others.some((other) => other.watchedPaths.includes(path)))
        this.#store.unwatch(path, this.#listener)
    }
  }

  #startTarget(id: number, wire: WireTarget): void {
    // A client may add an id again with another query. The old target goes first, so that its
    // watches don't remain.
    this.#removeTarget(id)
    const { selection, mayRead, watchedPaths } = this.#selectionOf(wire)
    // Nothing has been stored, watched or sent for the new target yet, so a refusal leaves nothing
    // behind.
    if (!mayRead()) denyPermission()
    const view = new LiveView(selection, this.#store)
    this.#targets.set(id, { view, mayRead, watchedPaths })
    for (const path of watchedPaths) this.#store.watch(path, this.#listener)
    // There is no `await` from here to the snapshot, so no commit can come between this time and
    // the documents that are sent for it.
    const readTime = this.#store.readTime()
    const missedChanges = this.#changesSince(wire.resumeToken)
    // With a range, such as a limit, the changes alone don't tell which documents are now inside,
    // so the query runs even for a client that resumes.
    const canSkipQuery = missedChanges && !selection.hasRange
    const documents = canSkipQuery ? [] : view.load()
    this.#sendTargetChange('ADD', id)
    const viewChanges = missedChanges && view.findMissedChanges(missedChanges)
    if (viewChanges) this.#sendChanges(viewChanges, id, readTime)
    else {
      // Only a client with a token may still hold an older list, which it has to drop before the
      // documents arrive.
      if (wire.resumeToken) this.#sendTargetChange('RESET', id)
      for (const document of documents) this.#sendDocument(document, id)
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
    if (!Array.isArray(names)) throw new StatusError('INVALID_ARGUMENT', 'A target names its documents.')
    const paths = names.map(documentPathOf)
    return {
      selection: {
        // Documents that don't exist are left out, since `flatMap` drops the empty list.
        run: (store) => paths.flatMap((path) => store.get(path) ?? []),
        matches: ({ path }) => paths.includes(path),
      },
      // One document that the caller may not read refuses the whole target.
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
    // "workspaces/w1/posts" gives "w1". The set keeps a workspace with several of the paths from
    // being added more than once.
    const workspaces = new Set(paths.flatMap((path) => /^workspaces\/([^/]+)/.exec(path)?.[1] ?? []))
    return uid ? [...paths, ...[...workspaces].map((wsId) => memberPath(wsId, uid))] : paths
  }

  #applyCommit(commit: Commit): void {
    const changedPaths = listChangedPaths(commit.changes)
    let hasChanged = false
    for (const [id, target] of this.#targets) {
      // Skips the permission check and the view for commits that don't touch this target.
      if (!target.watchedPaths.some((path) => changedPaths.has(path))) continue
      // A refused target gives undefined and is deleted from the map during the loop, which a
      // `Map` allows.
      if (this.#removeOnError(id, () => this.#update(id, target, commit))) hasChanged = true
    }
    // One snapshot follows the changes of all targets, so the client can show the commit as a
    // whole.
    if (hasChanged) this.#sendSnapshot(commit.time)
  }

  /** Returns whether the commit has changed anything for this target. */
  #update(id: number, { view, mayRead }: Target, { changes, time }: Commit): boolean {
    // The commit may have changed the caller's role, so this comes before any of its data is sent.
    if (!mayRead()) denyPermission()
    const viewChanges = view.update(changes)
    this.#sendChanges(viewChanges, id, time)
    return viewChanges.size > 0
  }

  #removeOnError<Result>(id: number, action: () => Result): Result | undefined {
    try {
      return action()
    } catch (error) {
      // Other errors aren't meant for the client and go on to the caller of `receive` or to the
      // store.
      if (!(error instanceof StatusError)) throw error
      this.#removeTarget(id)
      // A status without an entry in the table is sent as 3, the code for an invalid argument.
      const code = RPC_CODES[error.status] ?? RPC_CODES.INVALID_ARGUMENT
      this.#sendTargetChange('REMOVE', id, { cause: { code, message: error.message } })
      return undefined
    }
  }

  #sendChanges(viewChanges: Map<string, StoredDocument | undefined>, id: number, readTime: string): void {
    for (const [path, document] of viewChanges) {
      if (document) this.#sendDocument(document, id)
      else this.#sendRemoval(path, id, readTime)
    }
  }

  #sendRemoval(path: string, id: number, readTime: string): void {
    const removal = { document: this.#root + path, removedTargetIds: [id], readTime }
    // A document that still exists has only left the selection. Otherwise, it has been deleted.
    this.#send(this.#store.get(path) ? { documentRemove: removal } : { documentDelete: removal })
  }

  #sendDocument(document: StoredDocument, targetId: number): void {
    this.#send({ documentChange: { document: toWire(document, this.#root), targetIds: [targetId] } })
  }

  #sendTargetChange(targetChangeType: string, targetId: number, more: object = {}): void {
    this.#send({ targetChange: { targetChangeType, targetIds: [targetId], ...more } })
  }

  #sendSnapshot(readTime: string): void {
    const resumeToken = this.#buildResumeToken(readTime)
    this.#send({ targetChange: { targetChangeType: 'NO_CHANGE', readTime, resumeToken } })
  }

  /**
   * The token holds the store's run and a time, so it needs no state on the server.
   */
  #buildResumeToken(readTime: string): string {
    return Buffer.from(`${this.#store.runId} ${readTime}`).toString('base64')
  }

  #changesSince(token = ''): DocumentChange[] | undefined {
    const [run, readTime = ''] = Buffer.from(String(token), 'base64').toString().split(' ')
    // Undefined means that the whole list must be sent: the token is missing, malformed or from
    // another run. The store may also return undefined for a time.
    return run === this.#store.runId && isTime(readTime) ? this.#store.changesSince(readTime) : undefined
  }
}
