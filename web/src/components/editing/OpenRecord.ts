import { timestampMs } from '../../../../shared/timestampMs.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { reached } from '../../services/delivered.ts'
import { undisturbed } from '../../services/pageWork.ts'
import { savingAt, showWords } from '../../services/places.ts'
import { followUnsaved, readUnsaved } from '../../services/unsaved.ts'
import type { WatchFlags } from '../../services/watchDocument.ts'
import { readStorage, writeStorage } from '../../utils/browserStorage.ts'
import { createStore, type Store } from '../../utils/createStore.ts'
import { Autosave, tellFailure } from './Autosave.ts'
import { KeptWords } from './KeptWords.ts'
import { isOfNewRecord, type KeptEdit } from './keptEdits.ts'
import type { OpenOptions, RecordState, SaveOptions, SaveState, Wishes } from './recordState.ts'
import { SaveQueue } from './SaveQueue.ts'
import { Words } from './Words.ts'

const SAVE_AFTER_MS = 1500

const FROM_SERVER: WatchFlags = { fromCache: false, hasPendingWrites: false }

/**
 * One record that is being edited: a three-way merge with autosave. Unsaved changes are kept in the browser's storage
 * until the server has them. Each save merges the local edit into the server's latest version. On a conflict, the
 * person decides which version counts.
 */
export class OpenRecord<Item extends { updatedAt?: unknown }, Edit extends object, How = never> {
  readonly #options: OpenOptions<Item, Edit, How>
  readonly #editOf: (item: Item) => Edit
  #words: Words<Edit>
  #wishes: Wishes<Item, How> = { maySave: false }
  /** False for a new record, until its first save. */
  #exists: boolean
  /** Being deleted, or deleted already. Nothing is saved any more. */
  #isClosed = false
  readonly #kept: KeptWords<Edit>
  readonly #autosave: Autosave

  constructor(options: OpenOptions<Item, Edit, How>) {
    const { records, uid, beginning, opened } = options
    this.#options = options
    this.#kept = new KeptWords(uid, () => this.#toKeep())
    this.#autosave = new Autosave({
      isDue: () => openOnes.get(this.#key) === this && this.#mayGoOut,
      save: this.flush,
      onLabel: () => this.#update(),
    })
    this.#editOf = records.reader()
    this.#savedAt = Number(readStorage(`bm.savedAt.${this.#key}`, 'session'))
    this.#exists = beginning === undefined
    const stored = opened ? this.#editOf(opened) : records.rules.empty
    this.#words = new Words(records.rules, stored, beginning)
    this.latest = { current: this.#words.edit }
    this.store = createStore<RecordState<Item, Edit>>({
      edit: this.#words.edit,
      record: opened ?? null,
      isOpen: Boolean(beginning ?? opened),
      isGone: false,
      failure: null,
      isContested: false,
      replaced: '',
      isUnsaved: false,
      saveState: '',
      found: null,
      wasLeftBehind: false,
    })
  }

  // What the screen reads

  readonly store: Store<RecordState<Item, Edit>>
  readonly latest: { current: Edit }

  get #state(): RecordState<Item, Edit> {
    return this.store.get()
  }

  #update(news: Partial<RecordState<Item, Edit>> = {}): void {
    const { edit } = this.#words
    this.latest.current = edit
    const isContested = this.#theirs !== null
    const replaced = this.#theirs ? this.#words.replacedIn(this.#theirs) : ''
    const next = { ...this.#state, ...news, edit, isContested, replaced, isUnsaved: this.#isUnsaved }
    // Fields beside the edit, such as the time of a post, are restored a moment after it.
    next.wasLeftBehind &&= next.isUnsaved || news.found !== undefined
    next.saveState = this.#saveStateIn(next)
    const names = Object.keys(next) as (keyof typeof next)[]
    if (names.some((name) => next[name] !== this.#state[name])) this.store.set(next)
  }

  #saveStateIn({ isContested, isGone }: RecordState<Item, Edit>): SaveState {
    const { label } = this.#autosave
    const isHeld = !this.#wishes.maySave || isContested || isGone
    if (label === 'saving' && !isHeld) return 'saving'
    if (!this.#isToSave) return label && 'saved'
    if (isHeld) return 'kept'
    if (label === 'failed') return 'failed'
    return label === '' || label === 'saved' ? 'saving' : 'kept'
  }

  // The local edit

  readonly setEdit = (change: (held: Edit) => Edit): void => {
    this.#words.edit = change(this.#words.edit)
    // Undoing the conflicting change by hand resolves the conflict.
    if (this.#theirs && !this.#words.isContestedBy(this.#theirs)) this.#takeTheirs()
    // A failed save is not shown any more: the next save contains everything.
    if (this.#autosave.label === 'failed') this.#autosave.label = ''
    this.#update()
    this.#kept.soon()
    this.#autosave.begin(this.#saveAfterMs)
  }

  wish(wishes: Wishes<Item, How>): void {
    const before = this.#wishes
    this.#wishes = wishes
    const isOther = before.beside?.fields !== wishes.beside?.fields
    if (!isOther && before.maySave === wishes.maySave) return
    this.#update()
    if (isOther) this.#kept.soon()
    this.#autosave.begin(this.#saveAfterMs)
  }

  /**
   * The server's version while it conflicts with the local edit. The edit isn't rebased until the person has decided.
   */
  #theirs: Edit | null = null

  #takeTheirs(): void {
    if (this.#theirs) this.#words.take(this.#theirs)
    this.#theirs = null
  }

  /** Resolves a conflict in favour of the local edit. */
  readonly insist = (): void => {
    this.#takeTheirs()
    this.#update()
    this.#autosave.begin(0)
  }

  /** Discards all unsaved changes. */
  readonly revert = (): void => {
    this.#takeTheirs()
    this.#words.edit = this.#words.stored
    this.#wishes = { ...this.#wishes, beside: undefined }
    this.#update()
    this.#kept.now()
  }

  /** A new record is only saved once it has content. */
  get #hasBegun(): boolean {
    return this.#exists || this.#options.records.rules.hasContent(this.#words.edit)
  }

  get #isUnsaved(): boolean {
    return this.#hasBegun && (this.#words.hasNews || this.#wishes.beside?.isUnsaved === true)
  }

  get #isToSave(): boolean {
    const isRestToSave = this.#exists && this.#wishes.beside?.isToSave === true
    return this.#hasBegun && (this.#words.hasNews || isRestToSave)
  }

  /** The backup for the browser's storage: null for none, undefined to leave the stored one alone. */
  #toKeep() {
    // The stored backup has not been loaded yet.
    if (!this.#state.isOpen) return undefined
    if (!this.#isUnsaved) return null
    const { records, wsId, id } = this.#options
    const { edit, stored: before, sent } = this.#words
    const isGone = this.#state.isGone || undefined
    return {
      kept: { wsId, edit, before, sent, isGone, ...this.#wishes.beside?.fields },
      // The notice about unsaved changes links here. An unsaved time alone needs no notice.
      path: this.#words.hasNews ? records.pathOf(wsId, id) : null,
    }
  }

  // Mounting and unmounting

  #screens = 0
  #left = new AbortController()
  #stopListening = () => {}

  /** Called when a screen mounts. Returns the function for unmounting, which saves what is left. */
  readonly show = (): (() => void) => {
    this.#screens++
    const hide = showWords(this.#options.id)
    if (openOnes.get(this.#key) !== this) {
      openOnes.set(this.#key, this)
      this.#left = new AbortController()
      void this.#begin(this.#left.signal)
    }
    return () => {
      hide()
      this.#screens--
      // React's strict mode unmounts and remounts each screen once.
      queueMicrotask(() => this.#screens === 0 && void this.#leave())
    }
  }

  /** Gives the next screen the fields that the last one kept beside the edit. */
  comeBack(): void {
    this.#update({ found: this.#toKeep()?.kept ?? null })
  }

  /** Keeps the record open while `work` runs, also when the person leaves the screen. */
  readonly during = async <Result>(work: () => Promise<Result>): Promise<Result> => {
    const leave = this.show()
    try {
      return await work()
    } finally {
      leave()
    }
  }

  get #key(): string {
    return keyOf(this.#options)
  }

  async #begin(signal: AbortSignal): Promise<void> {
    const saveNow = () => {
      this.#wishes.commit?.()
      this.#kept.now()
      undisturbed(this.flush).catch(tellFailure)
    }
    document.addEventListener('visibilitychange', () => document.hidden && saveNow(), { signal })
    window.addEventListener('beforeunload', () => this.#kept.now(), { signal })
    window.addEventListener('online', () => this.#autosave.begin(0), { signal })
    const { uid, id } = this.#options
    const found = await this.#kept.open(this.#options.records.rules, id, signal)
    if (signal.aborted) return
    const stopFollowing = followUnsaved(uid, (name) => {
      // The backup was discarded elsewhere, while this record was saving in the background.
      if (name === this.#kept.place && this.#screens === 0 && !readUnsaved(uid, name)) this.revert()
    })
    signal.addEventListener('abort', stopFollowing)
    if (found) this.#restore(found)
    if (this.#exists || found) this.listen()
    this.#autosave.goOn(this.#saveAfterMs)
  }

  #leavings = 0

  async #leave(): Promise<void> {
    const leaving = ++this.#leavings
    this.#kept.now()
    await undisturbed(this.flush).catch(tellFailure)
    // That save may have started the retry timer.
    this.#autosave.stop()
    await this.#saves.idle()
    if (this.#screens > 0) {
      // A screen was mounted again meanwhile.
      this.#autosave.goOn(this.#saveAfterMs)
      return
    }
    // A later call of this function is still running, and will close the record.
    if (leaving !== this.#leavings) return
    openOnes.delete(this.#key)
    this.#kept.now()
    this.#autosave.stop()
    this.#stopListening()
    this.#left.abort()
  }

  /**
   * Restores the edit from the browser's storage, with the base that it was made from. The database's cache may be
   * older.
   */
  #restore(found: KeptEdit<Edit>): void {
    const { rules, begins = false } = this.#options.records
    this.#words = new Words(rules, found.before, found.edit, found.sent)
    // A new record may exist on the server all the same, if the answer to the first save was lost.
    if (begins && isOfNewRecord(found, rules.empty)) this.#exists = false
    this.#update({ found, wasLeftBehind: true, isOpen: this.#state.isOpen || !this.#exists })
  }

  // Snapshots from the server

  listen(): void {
    const { records, wsId, id } = this.#options
    this.#stopListening()
    this.#stopListening = records.watch(wsId, id, this.#hear, (failure) => this.#update({ failure }))
  }

  readonly tryAgain = (): void => {
    this.#update({ failure: null })
    this.listen()
  }

  /**
   * When the last save was stored. Older snapshots, which may still arrive from the listener or the cache, are ignored.
   */
  #savedAt: number

  readonly #hear = (record: Item | null, { fromCache, hasPendingWrites }: WatchFlags): void => {
    if (!record) this.#miss(fromCache)
    else if (timestampMs(record.updatedAt) < this.#savedAt && (fromCache || this.#state.isOpen)) return
    else if (!fromCache && !hasPendingWrites) this.#take(record)
    // A cached snapshot may be old or never reach the server. It is good enough to show, but not as a base for a merge.
    else if (this.#state.isOpen || this.#state.found) this.#update({ record, isOpen: true, failure: null })
    else this.#open(record)
  }

  #open(record: Item): void {
    this.#exists = true
    this.#words = new Words(this.#options.records.rules, this.#editOf(record))
    this.#update({ record, isOpen: true, failure: null })
  }

  /** Rebases the local edit onto the server's version, or notes a conflict. */
  #take(record: Item, isSettled = false): void {
    if (!this.#state.isOpen && !this.#state.found) {
      this.#open(record)
      return
    }
    this.#exists = true
    // Takes over text that is still in the input field, so that the merge can't lose it.
    this.#wishes.commit?.()
    const now = this.#editOf(record)
    this.#theirs = this.#words.isContestedBy(now) ? now : null
    if (!this.#theirs) this.#words.take(now, isSettled)
    this.#update({ record, isOpen: true, isGone: false, failure: null })
    this.#kept.soon()
    if (this.#autosave.label === 'waiting') this.#autosave.begin(0)
    else this.#autosave.goOn(this.#saveAfterMs)
  }

  /** The record is missing on the server, or in the cache. */
  #miss(fromCache: boolean): void {
    const { isOpen, found } = this.#state
    const { waiting } = this.#options.records
    if (!this.#exists || (fromCache && isOpen)) return
    if (fromCache && waiting) this.#update({ failure: i18nError(waiting, 'The device has no copy.') })
    if (fromCache) return
    if (found || (isOpen && (this.#words.hasNews || this.#autosave.label))) {
      // The record was deleted while it had unsaved changes. The edit stays open, so that it can be saved as a new one.
      this.#words.stored = this.#options.records.rules.empty
      this.#theirs = null
      this.#update({ isOpen: true, isGone: true })
      this.#kept.now()
    } else this.#update({ isOpen: false, failure: this.#notFound() })
  }

  #notFound(): Error {
    return i18nError(this.#options.records.notFound, 'There is no such record.')
  }

  /** Reads the record from the server, without waiting for the listener. */
  readonly reload = async (): Promise<Item | null> => {
    const { records, wsId, id } = this.#options
    const record = await records.read(wsId, id)
    this.#hear(record, FROM_SERVER)
    return record
  }

  // Saving

  readonly #saves = new SaveQueue()

  /**
   * Queues a save of the edit as it will be by then. Gives the stored record.
   *
   * `asSeen` refuses to save if the merge would bring in changes that the person hasn't seen, as before publishing.
   * `isWanted` cancels a save that was reported as failed meanwhile.
   */
  readonly save = (
    how?: How,
    { asSeen = false, isWanted = () => true }: SaveOptions = {},
  ): Promise<Item | null> => {
    const saved = this.#saves.add(() => this.#save(how, asSeen, isWanted))
    return this.#kept.place ? savingAt(this.#kept.place, saved) : saved
  }

  async #save(how: How | undefined, asSeen: boolean, isWanted: () => boolean): Promise<Item | null> {
    const { records, wsId, id } = this.#options
    this.#kept.now()
    let written = this.#words.edit
    const change = (stored: Item | null): Edit => {
      if (!isWanted()) throw new Error('Nobody waits for it any more.')
      if (this.#isClosed || (!stored && this.#exists)) throw this.#notFound()
      const now = stored ? this.#editOf(stored) : records.rules.empty
      const isSeen = !this.#words.isContestedBy(now) && (!asSeen || this.#words.haveSeen(now))
      if (!isSeen || (stored && !records.maySave(stored, how))) {
        if (stored) this.#take(stored)
        throw overtaken()
      }
      written = this.#words.sendOver(now)
      return written
    }
    await records.change(wsId, id, change, how)
    // The save has succeeded, even if reading the record back fails.
    const record = await records.read(wsId, id).catch(() => null)
    const isFirst = !this.#exists
    if (record) {
      this.#savedAt = timestampMs(record.updatedAt)
      writeStorage(`bm.savedAt.${this.#key}`, String(this.#savedAt), 'session')
      this.#take(record, true)
    } else {
      this.#exists = true
      this.#words.take(written, true)
      this.#update()
    }
    if (isFirst) this.listen()
    this.#kept.now()
    if (this.#autosave.label !== 'saving') this.#autosave.show('saved')
    if (record) this.#wishes.onSaved?.(record)
    return record
  }

  get #saveAfterMs(): number {
    return this.#wishes.saveAfterMs ?? SAVE_AFTER_MS
  }

  get #mayGoOut(): boolean {
    const { isOpen, isGone, isContested } = this.#state
    return this.#wishes.maySave && isOpen && !isGone && !isContested && !this.#isClosed && this.#isToSave
  }

  /** Saves unsaved changes at once. Throws if that fails. */
  readonly flush = async (): Promise<void> => {
    // A button may be saving right now. Its save may publish the record, which must not be saved again after that.
    await this.#saves.idle()
    if (this.#mayGoOut) await this.save(this.#wishes.how?.(this.#state.record))
  }

  /**
   * Saves, and throws unless the server's version is exactly what the person sees. Needed before sending or publishing.
   */
  readonly settle = async (): Promise<void> => {
    this.#wishes.commit?.()
    await reached(this.flush())
    const { records, wsId, id } = this.#options
    const record = await records.read(wsId, id)
    const isSeen = record !== null && this.#words.haveSeen(this.#editOf(record))
    this.#hear(record, FROM_SERVER)
    if (!isSeen || this.#theirs) throw overtaken()
  }

  /** Deletes the record. No save may follow and create it again, unless deleting fails. */
  readonly closeFor = async (remove: () => Promise<unknown>): Promise<void> => {
    this.#isClosed = true
    try {
      await reached(this.#saves.idle())
      await remove()
      this.revert()
    } catch (failure) {
      this.#isClosed = false
      this.#autosave.begin(this.#saveAfterMs)
      throw failure
    }
  }
}

/** Thrown where a save would overwrite or publish changes that the person hasn't seen. */
const overtaken = () => i18nError('editing.overtaken', 'The record has changed elsewhere.')

const keyOf = ({ uid, wsId, id }: { uid: string; wsId: string; id: string }) => `${uid} ${wsId} ${id}`

/** Open records by key. A screen that opens again before the last save has ended gets the same one. */
const openOnes = new Map<string, object>()

export function openRecord<Item extends { updatedAt?: unknown }, Edit extends object, How>(
  options: OpenOptions<Item, Edit, How>,
): OpenRecord<Item, Edit, How> {
  const open = openOnes.get(keyOf(options)) as OpenRecord<Item, Edit, How> | undefined
  open?.comeBack()
  return open ?? new OpenRecord(options)
}
