import { isSame } from '../../../../shared/merging.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { runUninterrupted } from '../../services/runningWork.ts'
import { dropUnsaved, storeUnsaved } from '../../services/unsaved.ts'
import { createStore, type Store } from '../../utils/createStore.ts'
import { isOffline } from '../../utils/isOffline.ts'
import type { AutosavedRecords, SaveRecord } from './autosavedRecords.ts'
import { type KeptEdit, keptEditName, readKeptEdit } from './keptEdit.ts'

const SAVE_AFTER_MS = 1500
/** Writing a long document into the browser's storage takes time, so it is not done at every key press. */
const KEEP_AFTER_MS = 500
/** How long an editor waits for the server before it shows a copy from the cache. */
const MAX_WAIT_MS = 4000

export type SaveState = '' | 'saving' | 'saved' | 'failed'

interface RecordState<Item, Edit> {
  edit: Edit
  /** Null for a new record until its first save. */
  record: Item | null
  isOpen: boolean
  loadError: Error | null
  hasChanges: boolean
  saveState: SaveState
  /** Words that were typed here and can't be saved any more, for example because the e-mail has been sent. */
  unsavableText: string
}

export interface OpenOptions<Item, Edit extends object> {
  records: AutosavedRecords<Item, Edit>
  wsId: string
  uid: string
  id: string
  /** The content of a new record. Undefined for an existing one. */
  initial?: Edit
  /** A copy of the record to show while it is being read. */
  preview?: Item | null
}

export interface ScreenOptions {
  canEdit: boolean
  /** Adds text that the person is still typing to the edit. */
  commit?: () => void
  /** Also called when the person has left the screen. */
  onSaved?: () => void
  saveAfterMs?: number
}

/**
 * Edits one record that saves itself. Changes by others are merged into the edit. If two people change the same text,
 * the last save wins.
 */
class AutosavedRecord<Item extends { updatedAt?: unknown }, Edit extends object> {
  readonly #options: OpenOptions<Item, Edit>
  readonly #toEdit: (item: Item) => Edit
  screenOptions: ScreenOptions = { canEdit: false }
  /** What the person sees. */
  #local: Edit
  /** What the person saw when the record was last loaded or saved. */
  #saved: Edit
  /** `#saved` as the server has it. Saving may have trimmed its texts. */
  #stored: Edit
  #changedAt = 0
  /** False for a new record until its first save has succeeded. */
  #exists = false
  readonly store: Store<RecordState<Item, Edit>>

  constructor(options: OpenOptions<Item, Edit>) {
    const { records, initial, preview } = options
    this.#options = options
    this.#toEdit = records.createReader()
    this.#stored = preview ? this.#toEdit(preview) : records.empty
    this.#saved = this.#stored
    this.#local = initial ?? this.#stored
    this.store = createStore<RecordState<Item, Edit>>({
      edit: this.#local,
      record: preview ?? null,
      isOpen: Boolean(initial ?? preview),
      loadError: null,
      hasChanges: !isSame(this.#local, this.#saved),
      saveState: '',
      unsavableText: '',
    })
  }

  get #state(): RecordState<Item, Edit> {
    return this.store.get()
  }

  #update(changes: Partial<RecordState<Item, Edit>> = {}): void {
    const hasChanges = !isSame(this.#local, this.#saved)
    this.store.set({ ...this.#state, ...changes, edit: this.#local, hasChanges })
  }

  /** Unlike the state of the last rendering, this includes what has just been typed. */
  readonly readLatest = (): Edit => {
    this.screenOptions.commit?.()
    return this.#local
  }

  readonly setEdit = (change: (latest: Edit) => Edit): void => {
    this.#local = change(this.#local)
    this.#changedAt = Date.now()
    // The next save contains what an earlier one could not save.
    this.#update(this.#state.saveState === 'failed' ? { saveState: '' } : {})
    if (this.#closed.signal.aborted) {
      // An answer that arrives after the person has left, such as the new auto-reply of a post.
      this.#keep()
      saveKeptEdit(this.#options)
      return
    }
    this.#keepTimer ??= setTimeout(() => this.#keep(), KEEP_AFTER_MS)
    this.restartTimer()
  }

  /** For automatic corrections. They don't count as the person's changes, and are saved together with the next ones. */
  readonly correct = (change: (latest: Edit) => Edit): void => {
    this.#saved = change(this.#saved)
    this.#local = change(this.#local)
    this.#update()
  }

  // ── Opening and following the record

  #closed = new AbortController()
  #stopWatching = () => {}
  #cacheTimer: ReturnType<typeof setTimeout> | undefined
  /** Whether the last snapshot came from the server. */
  #isCurrent = false
  #reportLoaded = () => {}
  /** Resolves when the record is shown, or can't be. */
  loaded = Promise.resolve()

  /** Returns the function that closes the record, which saves it once more. */
  readonly open = (): (() => void) => {
    this.#closed = new AbortController()
    const { signal } = this.#closed
    document.addEventListener('visibilitychange', () => document.hidden && this.#leave(), { signal })
    window.addEventListener('pagehide', this.#leave, { signal })
    window.addEventListener('offline', this.#handleOffline, { signal })
    window.addEventListener('online', this.#handleOnline, { signal })
    if (this.#options.initial && !this.#state.record) this.restartTimer()
    else {
      this.loaded = new Promise((resolve) => {
        this.#reportLoaded = resolve
      })
      this.load()
    }
    return () => {
      this.#leave()
      this.#closed.abort()
      this.#stopWatching()
      clearTimeout(this.#saveTimer)
      clearTimeout(this.#cacheTimer)
    }
  }

  readonly #handleOffline = (): void => {
    this.#isCurrent = false
  }

  /** Listens anew, so that a snapshot tells when the server has answered again. */
  readonly #handleOnline = (): void => (this.#exists ? this.load() : this.restartTimer())

  readonly load = (): void => {
    const { records, wsId, id } = this.#options
    this.#update({ loadError: null })
    this.#stopWatching()
    this.#stopWatching = records.watch(
      wsId,
      id,
      (record, { fromCache, hasPendingWrites }) => {
        clearTimeout(this.#cacheTimer)
        const handle = () => this.#handleSnapshot(record, fromCache, hasPendingWrites)
        // Nobody should write on in an old copy. It is shown only if the server can't be reached.
        if (record && fromCache && !this.#state.isOpen && !isOffline())
          this.#cacheTimer = setTimeout(handle, MAX_WAIT_MS)
        else handle()
      },
      (loadError) => {
        this.#update({ loadError })
        this.#reportLoaded()
      },
    )
  }

  #handleSnapshot(record: Item | null, fromCache: boolean, hasPendingWrites: boolean): void {
    this.#isCurrent = !fromCache
    if (!record) this.#handleMissing(fromCache)
    else if (this.#exists || this.#sent.length > 0) this.#follow(record)
    else this.#show(record, hasPendingWrites)
    this.#reportLoaded()
    if (this.#isWaiting && this.#isCurrent) this.#saveItself()
  }

  #handleMissing(fromCache: boolean): void {
    const { records, wsId, uid, id } = this.#options
    if (this.#sent.length > 0 || (this.#exists && fromCache)) return
    if (!this.#exists && this.#state.isOpen && !this.#options.preview) {
      // The first save of a new record was refused.
      this.#update({ record: null })
      return
    }
    const kept = readKeptEdit(records, uid, wsId, id)
    if (kept?.isNew) {
      this.#restore(kept.edit, kept)
      return
    }
    const keptText = kept && !fromCache ? records.toText(kept.edit) : ''
    const unsavableText = this.#exists ? this.#takeUnsavableText() : keptText
    const key = fromCache ? 'error.unreachable' : records.notFoundText
    this.#update({ isOpen: false, loadError: i18nError(key, 'There is no such record.'), unsavableText })
  }

  #show(record: Item, hasPendingWrites: boolean): void {
    const { records, wsId, uid, id } = this.#options
    const { merge, canEdit, toText } = records
    const now = this.#toEdit(record)
    // A preview may have been edited already.
    this.#local = this.#state.isOpen ? merge(this.#saved, this.#local, now) : now
    this.#saved = now
    this.#stored = now
    this.#exists = true
    this.#update({ record, isOpen: true, loadError: null, unsavableText: '' })
    const kept = readKeptEdit(records, uid, wsId, id)
    if (!kept) return
    // If both have changed the same text, the later change counts.
    const isOutdated = timestampMs(record.updatedAt) > kept.changedAt
    const merged = isOutdated ? merge(kept.before, now, kept.edit) : merge(kept.before, kept.edit, now)
    if (isSame(merged, now)) {
      // The server may still refuse what is on its way.
      if (!hasPendingWrites) this.#dropKept(kept.edit)
    } else if (canEdit(record) && this.screenOptions.canEdit) {
      // Adds what the person has typed in the preview.
      this.#restore(merge(now, this.#local, merged), kept)
    } else this.#update({ unsavableText: toText(kept.edit) })
  }

  #restore(edit: Edit, { changedAt }: KeptEdit<Edit>): void {
    this.#local = edit
    this.#hasKept = true
    this.#changedAt = changedAt
    this.#update({ isOpen: true, loadError: null })
    // At once, because the text may also be open in another tab, where the person types on.
    this.#saveItself()
  }

  #follow(record: Item): void {
    const { records } = this.#options
    if (this.#sent.length > 0) this.#snapshotDuringSave = record
    else this.#rebase(record)
    const unsavableText = records.canEdit(record) ? this.#state.unsavableText : this.#takeUnsavableText()
    this.#update({ record, unsavableText, isOpen: true, loadError: null })
  }

  /** Merges the changes of others since the last snapshot into the edit. */
  #rebase(record: Item): void {
    const { merge, normalize } = this.#options.records
    const now = this.#toEdit(record)
    if (isSame(now, this.#stored)) return
    this.screenOptions.commit?.()
    // What others have not changed stays as it was typed. A space at the end, for example, may begin the next word.
    const next = normalize ? merge(this.#stored, now, this.#saved) : now
    this.#local = merge(this.#saved, this.#local, next)
    this.#saved = next
    this.#stored = now
  }

  /** Returns the words that are not saved, and shows the record as it is stored. */
  #takeUnsavableText(): string {
    if (isSame(this.readLatest(), this.#saved)) return this.#state.unsavableText
    const text = this.#options.records.toText(this.#local)
    this.#keep()
    // The words stay on the device until the person discards them or writes something new.
    this.#hasKept = false
    this.#local = this.#saved
    return text
  }

  // ── Saving

  #saveTimer: ReturnType<typeof setTimeout> | undefined
  #lastSave = Promise.resolve()
  /** The edits that are on their way to the server. There are several if the person presses a button or leaves. */
  #sent: Edit[] = []
  #snapshotDuringSave: Item | null = null

  get #needsSave(): boolean {
    const { records } = this.#options
    const { record, isOpen } = this.#state
    const isWorthSaving = record ? records.savesItself(record) : !isSame(this.#local, records.empty)
    return (
      isOpen &&
      this.screenOptions.canEdit &&
      isWorthSaving &&
      !isSame(this.#local, this.#sent.at(-1) ?? this.#saved)
    )
  }

  readonly restartTimer = (): void => {
    clearTimeout(this.#saveTimer)
    const save = () => this.#sent.length === 0 && this.#saveItself()
    this.#saveTimer = setTimeout(save, this.screenOptions.saveAfterMs ?? SAVE_AFTER_MS)
  }

  /** The edit has to be saved once the server can be reached. */
  #isWaiting = false

  /**
   * Without a connection, the edit only stays on the device. The database library would send it later in place of what
   * others have written meanwhile.
   */
  #saveItself(): void {
    if (!this.#needsSave) return
    this.#isWaiting = isOffline() || (this.#exists && !this.#isCurrent)
    if (this.#isWaiting) this.#update({ saveState: 'failed' })
    else this.save().catch(logFailure)
  }

  /** Saves at once. Resolves when the server has the edit, which takes until the device is online. */
  readonly save = (write: SaveRecord<Item, Edit> = this.#options.records.save): Promise<void> => {
    this.#lastSave = runUninterrupted(() => this.#save(write))
    return this.#lastSave
  }

  async #save(write: SaveRecord<Item, Edit>): Promise<void> {
    const { records, wsId, id } = this.#options
    const lastSent = this.#sent.at(-1)
    // Others may have changed the record while the last save is still running.
    if (lastSent && this.#snapshotDuringSave)
      this.#local = records.merge(lastSent, this.readLatest(), this.#toEdit(this.#snapshotDuringSave))
    const sent = this.readLatest()
    const edit = records.normalize?.(sent) ?? sent
    this.#sent.push(sent)
    this.#snapshotDuringSave = null
    this.#keep()
    this.#update({ saveState: 'saving' })
    try {
      const written = write({ wsId, id }, edit, this.#state.record)
      if (!this.#exists && !this.#closed.signal.aborted) this.load()
      await written
      this.#exists = true
      this.#saved = sent
      this.#stored = edit
      this.#dropKept(sent)
    } catch (failure) {
      // The snapshot still has the refused edit. The next one won't.
      this.#snapshotDuringSave = null
      this.#sent = this.#sent.filter((one) => one !== sent)
      this.#update({ saveState: 'failed' })
      throw failure
    }
    this.#sent = this.#sent.filter((one) => one !== sent)
    this.screenOptions.onSaved?.()
    if (this.#sent.length > 0) return
    if (this.#snapshotDuringSave) this.#rebase(this.#snapshotDuringSave)
    this.#update({ saveState: 'saved' })
    if (this.#needsSave && !this.#closed.signal.aborted) this.restartTimer()
  }

  /** Saves what is not saved yet. Resolves when the server has everything. */
  readonly flush = async (): Promise<void> => {
    this.readLatest()
    if (this.#needsSave) await this.save()
    else if (this.#sent.length > 0) await this.#lastSave
  }

  readonly #leave = (): void => {
    this.readLatest()
    this.#keep()
    this.#saveItself()
  }

  /** Forgets all changes, for example before the record is deleted. */
  readonly discardChanges = (): void => {
    clearTimeout(this.#saveTimer)
    this.#local = this.#sent.at(-1) ?? this.#saved
    this.discardUnsavableText()
  }

  readonly discardUnsavableText = (): void => {
    const { records, wsId, uid, id } = this.#options
    dropUnsaved(uid, keptEditName(records.kind, wsId, id))
    this.#update({ unsavableText: '' })
  }

  // ── What the browser keeps until the server has it

  #keepTimer: ReturnType<typeof setTimeout> | undefined
  /** Whether this editor has kept something. Another tab may have kept its own words under the same name. */
  #hasKept = false

  #keep(): void {
    clearTimeout(this.#keepTimer)
    this.#keepTimer = undefined
    const { records, wsId, uid, id } = this.#options
    const name = keptEditName(records.kind, wsId, id)
    const { isOpen, record } = this.#state
    if (!isOpen || (record && !records.canEdit(record))) return
    if (this.#sent.length === 0 && isSame(this.#local, this.#saved)) {
      if (this.#hasKept) dropUnsaved(uid, name)
      this.#hasKept = false
      return
    }
    this.#hasKept = true
    // The server may have what was sent, or not. What was typed after that has to count as a change in both cases.
    const before = this.#sent.reduce((base, sent) => records.merge(this.#local, sent, base), this.#saved)
    const kept: KeptEdit<Edit> = {
      edit: this.#local,
      before,
      changedAt: this.#changedAt,
      isNew: !this.#exists,
      needsButton: record !== null && !records.savesItself(record),
    }
    storeUnsaved(uid, name, kept)
  }

  #dropKept(saved: Edit): void {
    const { records, wsId, uid, id } = this.#options
    if (isSame(readKeptEdit(records, uid, wsId, id)?.edit, records.normalize?.(saved) ?? saved))
      dropUnsaved(uid, keptEditName(records.kind, wsId, id))
  }
}

/** Call `open` to begin to read and save the record. */
export function createAutosaver<Item extends { updatedAt?: unknown }, Edit extends object>(
  options: OpenOptions<Item, Edit> & ScreenOptions,
): AutosavedRecord<Item, Edit> {
  const autosaver = new AutosavedRecord(options)
  autosaver.screenOptions = options
  return autosaver
}

/** Saves what the browser has kept of a record that is not open. */
export async function saveKeptEdit<Item extends { updatedAt?: unknown }, Edit extends object>({
  records,
  wsId,
  uid,
  id,
}: OpenOptions<Item, Edit>): Promise<void> {
  const autosaver = createAutosaver({ records, wsId, uid, id, canEdit: true })
  const close = autosaver.open()
  await autosaver.loaded
  close()
}

const logFailure = (failure: unknown) => console.error('[editing] autosave', failure)
