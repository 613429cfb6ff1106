import { timestampMs } from '../../../../shared/timestampMs.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { lockWhileSaving, markVisible } from '../../services/draftSlots.ts'
import { runUninterrupted } from '../../services/runningWork.ts'
import { readUnsaved, subscribeToUnsaved } from '../../services/unsaved.ts'
import { requireDelivery } from '../../services/waitForDelivery.ts'
import type { WatchFlags } from '../../services/watchDocument.ts'
import { readStorage, writeStorage } from '../../utils/browserStorage.ts'
import { createStore, type Store } from '../../utils/createStore.ts'
import { Autosave, logFailure } from './Autosave.ts'
import { BackupWriter } from './BackupWriter.ts'
import { type EditBackup, isForNewRecord } from './editBackup.ts'
import type { OpenOptions, RecordState, SaveOptions, SaveState, ScreenOptions } from './recordState.ts'
import { SaveQueue } from './SaveQueue.ts'
import { ThreeWayMerge } from './ThreeWayMerge.ts'

const SAVE_AFTER_MS = 1500

const FROM_SERVER: WatchFlags = { fromCache: false, hasPendingWrites: false }

/**
 * Edits one record with a three-way merge and autosave. Unsaved changes are also kept in the browser's storage. On a
 * conflict, the person decides which version counts. `How` is the type of the argument that `save` passes on to
 * `records.save`.
 */
export class OpenRecord<Item extends { updatedAt?: unknown }, Edit extends object, How = never> {
  readonly #options: OpenOptions<Item, Edit, How>
  readonly #editOf: (item: Item) => Edit
  #merge: ThreeWayMerge<Edit>
  /** `extra` has the fields that the screen edits outside the `Edit`, such as the time of a post. */
  #screenOptions: ScreenOptions<Item, How> = { canAutosave: false }
  /** False for a new record, until its first save. */
  #exists: boolean
  /** Set as soon as `deleteRecord` begins. */
  #isDeleted = false
  readonly #backup: BackupWriter<Edit>
  readonly #autosave: Autosave

  constructor(options: OpenOptions<Item, Edit, How>) {
    const { records, uid, initial, preview } = options
    this.#options = options
    this.#backup = new BackupWriter(uid, () => this.#buildBackup())
    this.#autosave = new Autosave({
      canSave: () => openRecords.get(this.#key) === this && this.#canAutosave,
      save: this.flush,
      onStatus: () => this.#update(),
    })
    this.#editOf = records.createReader()
    this.#savedAt = Number(readStorage(`bm.savedAt.${this.#key}`, 'session'))
    this.#exists = initial === undefined
    const stored = preview ? this.#editOf(preview) : records.rules.empty
    this.#merge = new ThreeWayMerge(records.rules, stored, initial)
    this.latest = { current: this.#merge.local }
    this.store = createStore<RecordState<Item, Edit>>({
      edit: this.#merge.local,
      record: preview ?? null,
      isOpen: Boolean(initial ?? preview),
      isGone: false,
      loadError: null,
      hasConflict: false,
      overwrittenText: '',
      isUnsaved: false,
      saveState: '',
      backup: null,
      hasUnsavedBackup: false,
    })
  }

  readonly store: Store<RecordState<Item, Edit>>
  readonly latest: { current: Edit }

  get #state(): RecordState<Item, Edit> {
    return this.store.get()
  }

  #update(changes: Partial<RecordState<Item, Edit>> = {}): void {
    const { local: edit } = this.#merge
    this.latest.current = edit
    const hasConflict = this.#conflict !== null
    const overwrittenText = this.#conflict ? this.#merge.findOverwrittenText(this.#conflict) : ''
    const next = {
      ...this.#state,
      ...changes,
      edit,
      hasConflict,
      overwrittenText,
      isUnsaved: this.#isUnsaved,
    }
    // `hasUnsavedBackup` becomes false once nothing is unsaved. While a backup is being restored, it stays true:
    // `isUnsaved` doesn't include the backup's extra fields yet, such as the time of a post.
    next.hasUnsavedBackup &&= next.isUnsaved || changes.backup !== undefined
    next.saveState = this.#computeSaveState(next)
    const names = Object.keys(next) as (keyof typeof next)[]
    if (names.some((name) => next[name] !== this.#state[name])) this.store.set(next)
  }

  #computeSaveState({ hasConflict, isGone }: RecordState<Item, Edit>): SaveState {
    const { status } = this.#autosave
    const isPaused = !this.#screenOptions.canAutosave || hasConflict || isGone
    if (status === 'saving' && !isPaused) return 'saving'
    if (!this.#needsSave) return status && 'saved'
    if (isPaused) return 'kept'
    if (status === 'failed') return 'failed'
    return status === '' || status === 'saved' ? 'saving' : 'kept'
  }

  readonly setEdit = (change: (held: Edit) => Edit): void => {
    this.#merge.local = change(this.#merge.local)
    // Undoing the conflicting change by hand resolves the conflict.
    if (this.#conflict && !this.#merge.conflictsWith(this.#conflict)) this.#rebaseOntoConflict()
    // A failed save is not shown any more: the next save contains everything.
    if (this.#autosave.status === 'failed') this.#autosave.status = ''
    this.#update()
    this.#backup.schedule()
    this.#autosave.restartTimer(this.#saveAfterMs)
  }

  setScreenOptions(options: ScreenOptions<Item, How>): void {
    const before = this.#screenOptions
    this.#screenOptions = options
    const hasOtherFields = before.extra?.fields !== options.extra?.fields
    if (!hasOtherFields && before.canAutosave === options.canAutosave) return
    this.#update()
    if (hasOtherFields) this.#backup.schedule()
    this.#autosave.restartTimer(this.#saveAfterMs)
  }

  /**
   * The server's version while it conflicts with the local edit. The edit isn't rebased until the conflict is resolved.
   */
  #conflict: Edit | null = null

  #rebaseOntoConflict(): void {
    if (this.#conflict) this.#merge.rebase(this.#conflict)
    this.#conflict = null
  }

  readonly keepMine = (): void => {
    this.#rebaseOntoConflict()
    this.#update()
    this.#autosave.restartTimer(0)
  }

  readonly discardChanges = (): void => {
    this.#rebaseOntoConflict()
    this.#merge.local = this.#merge.base
    this.#screenOptions = { ...this.#screenOptions, extra: undefined }
    this.#update()
    this.#backup.write()
  }

  get #isWorthSaving(): boolean {
    return this.#exists || this.#options.records.rules.hasContent(this.#merge.local)
  }

  get #isUnsaved(): boolean {
    return this.#isWorthSaving && (this.#merge.hasChanges || this.#screenOptions.extra?.isUnsaved === true)
  }

  get #needsSave(): boolean {
    const needExtraFieldsSave = this.#exists && this.#screenOptions.extra?.needsSave === true
    return this.#isWorthSaving && (this.#merge.hasChanges || needExtraFieldsSave)
  }

  /** Null if nothing is unsaved, so that the stored backup is deleted. Undefined to leave the stored backup alone. */
  #buildBackup() {
    if (!this.#state.isOpen) return undefined
    if (!this.#isUnsaved) return null
    const { records, wsId, id } = this.#options
    const { local: edit, base: before, sent } = this.#merge
    const isGone = this.#state.isGone || undefined
    return {
      backup: { wsId, edit, before, sent, isGone, ...this.#screenOptions.extra?.fields },
      // The notice about unsaved changes links to this path. There is no notice if only extra fields are unsaved, such
      // as the time of a post.
      path: this.#merge.hasChanges ? records.pathOf(wsId, id) : null,
    }
  }

  #screenCount = 0
  #closed = new AbortController()
  #unsubscribe = () => {}

  readonly mount = (): (() => void) => {
    this.#screenCount++
    const hide = markVisible(this.#options.id)
    if (openRecords.get(this.#key) !== this) {
      openRecords.set(this.#key, this)
      this.#closed = new AbortController()
      void this.#start(this.#closed.signal)
    }
    return () => {
      hide()
      this.#screenCount--
      // React's strict mode unmounts and remounts each screen once. That must not close the record.
      queueMicrotask(() => this.#screenCount === 0 && void this.#close())
    }
  }

  /** Puts the last screen's extra fields into `backup`, where the next screen reads them. */
  restoreExtraFields(): void {
    this.#update({ backup: this.#buildBackup()?.backup ?? null })
  }

  /** Keeps the record open while `work` runs, also when the person leaves the screen. */
  readonly keepOpenDuring = async <Result>(work: () => Promise<Result>): Promise<Result> => {
    const leave = this.mount()
    try {
      return await work()
    } finally {
      leave()
    }
  }

  get #key(): string {
    return keyOf(this.#options)
  }

  async #start(signal: AbortSignal): Promise<void> {
    const saveNow = () => {
      this.#screenOptions.commit?.()
      this.#backup.write()
      runUninterrupted(this.flush).catch(logFailure)
    }
    document.addEventListener('visibilitychange', () => document.hidden && saveNow(), { signal })
    window.addEventListener('beforeunload', () => this.#backup.write(), { signal })
    window.addEventListener('online', () => this.#autosave.restartTimer(0), { signal })
    const { uid, id } = this.#options
    const backup = await this.#backup.open(this.#options.records.rules, id, signal)
    if (signal.aborted) return
    const stopFollowing = subscribeToUnsaved(uid, (name) => {
      // The backup was discarded elsewhere while this record was saving in the background. So discard the changes here,
      // too.
      if (name === this.#backup.slot && this.#screenCount === 0 && !readUnsaved(uid, name))
        this.discardChanges()
    })
    signal.addEventListener('abort', stopFollowing)
    if (backup) this.#restore(backup)
    if (this.#exists || backup) this.subscribe()
    this.#autosave.ensureTimer(this.#saveAfterMs)
  }

  #closeCalls = 0

  async #close(): Promise<void> {
    const call = ++this.#closeCalls
    this.#backup.write()
    await runUninterrupted(this.flush).catch(logFailure)
    // That save may have started the timer again.
    this.#autosave.stop()
    await this.#saveQueue.idle()
    if (this.#screenCount > 0) {
      this.#autosave.ensureTimer(this.#saveAfterMs)
      return
    }
    // The latest call of this function closes the record.
    if (call !== this.#closeCalls) return
    openRecords.delete(this.#key)
    this.#backup.write()
    this.#autosave.stop()
    this.#unsubscribe()
    this.#closed.abort()
  }

  #restore(backup: EditBackup<Edit>): void {
    const { rules, canCreate = false } = this.#options.records
    this.#merge = new ThreeWayMerge(rules, backup.before, backup.edit, backup.sent)
    // The record was probably never saved. If it was, the listener will find it.
    if (canCreate && isForNewRecord(backup, rules.empty)) this.#exists = false
    this.#update({ backup: backup, hasUnsavedBackup: true, isOpen: this.#state.isOpen || !this.#exists })
  }

  subscribe(): void {
    const { records, wsId, id } = this.#options
    this.#unsubscribe()
    this.#unsubscribe = records.watch(wsId, id, this.#onSnapshot, (failure) =>
      this.#update({ loadError: failure }),
    )
  }

  readonly tryAgain = (): void => {
    this.#update({ loadError: null })
    this.subscribe()
  }

  /** The `updatedAt` of the last save, to ignore older snapshots, which may still arrive. */
  #savedAt: number

  readonly #onSnapshot = (record: Item | null, { fromCache, hasPendingWrites }: WatchFlags): void => {
    if (!record) this.#onMissing(fromCache)
    else if (timestampMs(record.updatedAt) < this.#savedAt && (fromCache || this.#state.isOpen)) return
    else if (!fromCache && !hasPendingWrites) this.#rebase(record)
    // The cache may be old, and pending writes may fail. So an open edit is not rebased onto this snapshot.
    else if (this.#state.isOpen || this.#state.backup) this.#update({ record, isOpen: true, loadError: null })
    else this.#showFirst(record)
  }

  #showFirst(record: Item): void {
    this.#exists = true
    this.#merge = new ThreeWayMerge(this.#options.records.rules, this.#editOf(record))
    this.#update({ record, isOpen: true, loadError: null })
  }

  #rebase(record: Item, areSavesDone = false): void {
    if (!this.#state.isOpen && !this.#state.backup) {
      this.#showFirst(record)
      return
    }
    this.#exists = true
    // Takes over text that is still being typed, so that the merge includes it.
    this.#screenOptions.commit?.()
    const now = this.#editOf(record)
    this.#conflict = this.#merge.conflictsWith(now) ? now : null
    if (!this.#conflict) this.#merge.rebase(now, areSavesDone)
    this.#update({ record, isOpen: true, isGone: false, loadError: null })
    this.#backup.schedule()
    if (this.#autosave.status === 'waiting') this.#autosave.restartTimer(0)
    else this.#autosave.ensureTimer(this.#saveAfterMs)
  }

  #onMissing(fromCache: boolean): void {
    const { isOpen, backup } = this.#state
    const { notCachedText } = this.#options.records
    if (!this.#exists || (fromCache && isOpen)) return
    if (fromCache && notCachedText)
      this.#update({ loadError: i18nError(notCachedText, 'The device has no copy.') })
    if (fromCache) return
    if (backup || (isOpen && (this.#merge.hasChanges || this.#autosave.status))) {
      // The deleted record was edited here, so the edit stays open.
      this.#merge.base = this.#options.records.rules.empty
      this.#conflict = null
      this.#update({ isOpen: true, isGone: true })
      this.#backup.write()
    } else this.#update({ isOpen: false, loadError: this.#notFoundError() })
  }

  #notFoundError(): Error {
    return i18nError(this.#options.records.notFoundText, 'There is no such record.')
  }

  readonly reload = async (): Promise<Item | null> => {
    const { records, wsId, id } = this.#options
    const record = await records.read(wsId, id)
    this.#onSnapshot(record, FROM_SERVER)
    return record
  }

  readonly #saveQueue = new SaveQueue()

  /** Queues a save of the latest edit. Resolves to the stored record, or to null if that can't be read back. */
  readonly save = (
    how?: How,
    { onlyIfSeen = false, isStillExpected = () => true }: SaveOptions = {},
  ): Promise<Item | null> => {
    const saved = this.#saveQueue.add(() => this.#save(how, onlyIfSeen, isStillExpected))
    return this.#backup.slot ? lockWhileSaving(this.#backup.slot, saved) : saved
  }

  async #save(
    how: How | undefined,
    onlyIfSeen: boolean,
    isStillExpected: () => boolean,
  ): Promise<Item | null> {
    const { records, wsId, id } = this.#options
    this.#backup.write()
    let written = this.#merge.local
    const change = (stored: Item | null): Edit => {
      if (!isStillExpected()) throw new Error('Nobody waits for it any more.')
      if (this.#isDeleted || (!stored && this.#exists)) throw this.#notFoundError()
      const now = stored ? this.#editOf(stored) : records.rules.empty
      const isSeen = !this.#merge.conflictsWith(now) && (!onlyIfSeen || this.#merge.showsAllOf(now))
      if (!isSeen || (stored && !records.canSave(stored, how))) {
        if (stored) this.#rebase(stored)
        throw conflictError()
      }
      written = this.#merge.mergeForSave(now)
      return written
    }
    await records.save(wsId, id, change, how)
    // The save has succeeded, even if reading the record back fails.
    const record = await records.read(wsId, id).catch(() => null)
    const isFirst = !this.#exists
    if (record) {
      this.#savedAt = timestampMs(record.updatedAt)
      writeStorage(`bm.savedAt.${this.#key}`, String(this.#savedAt), 'session')
      this.#rebase(record, true)
    } else {
      this.#exists = true
      this.#merge.rebase(written, true)
      this.#update()
    }
    if (isFirst) this.subscribe()
    this.#backup.write()
    if (this.#autosave.status !== 'saving') this.#autosave.setStatus('saved')
    if (record) this.#screenOptions.onSaved?.(record)
    return record
  }

  get #saveAfterMs(): number {
    return this.#screenOptions.saveAfterMs ?? SAVE_AFTER_MS
  }

  get #canAutosave(): boolean {
    const { isOpen, isGone, hasConflict } = this.#state
    return (
      this.#screenOptions.canAutosave &&
      isOpen &&
      !isGone &&
      !hasConflict &&
      !this.#isDeleted &&
      this.#needsSave
    )
  }

  /** Saves without waiting for the timer, if autosave is possible. */
  readonly flush = async (): Promise<void> => {
    // A button may be saving right now. After that, there may be nothing left to save.
    await this.#saveQueue.idle()
    if (this.#canAutosave) await this.save(this.#screenOptions.autosaveArgument?.(this.#state.record))
  }

  /** Saves, and throws if the server's version has changes that the person hasn't seen. */
  readonly saveAndVerify = async (): Promise<void> => {
    this.#screenOptions.commit?.()
    await requireDelivery(this.flush())
    const { records, wsId, id } = this.#options
    const record = await records.read(wsId, id)
    const isSeen = record !== null && this.#merge.showsAllOf(this.#editOf(record))
    this.#onSnapshot(record, FROM_SERVER)
    if (!isSeen || this.#conflict) throw conflictError()
  }

  /** Blocks saves, so that none creates the record again. */
  readonly deleteRecord = async (remove: () => Promise<unknown>): Promise<void> => {
    this.#isDeleted = true
    try {
      await requireDelivery(this.#saveQueue.idle())
      await remove()
      this.discardChanges()
    } catch (failure) {
      this.#isDeleted = false
      this.#autosave.restartTimer(this.#saveAfterMs)
      throw failure
    }
  }
}

const conflictError = () => i18nError('editing.overtaken', 'The record has changed elsewhere.')

const keyOf = ({ uid, wsId, id }: { uid: string; wsId: string; id: string }) => `${uid} ${wsId} ${id}`

/** A screen that opens again before the last save has ended gets the same `OpenRecord`. */
const openRecords = new Map<string, object>()

export function openRecord<Item extends { updatedAt?: unknown }, Edit extends object, How>(
  options: OpenOptions<Item, Edit, How>,
): OpenRecord<Item, Edit, How> {
  const open = openRecords.get(keyOf(options)) as OpenRecord<Item, Edit, How> | undefined
  open?.restoreExtraFields()
  return open ?? new OpenRecord(options)
}
