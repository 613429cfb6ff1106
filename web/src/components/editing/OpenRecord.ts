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
 * A record as somebody is writing it: a draft with autosave. Their words lie on the device until the server itself has
 * them, and go there as changes over what it has by then. Where somebody else has changed the same, the person decides
 * first.
 */
export class OpenRecord<Item extends { updatedAt?: unknown }, Edit extends object, How = never> {
  readonly #options: OpenOptions<Item, Edit, How>
  readonly #editOf: (item: Item) => Edit
  #words: Words<Edit>
  #wishes: Wishes<Item, How> = { maySave: false }
  /** False until the first save of a new one. */
  #exists: boolean
  /** It is being deleted, or was. */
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

  // What readers see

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
    // What was kept beside the words comes back a moment after them.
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

  // What is written

  readonly setEdit = (change: (held: Edit) => Edit): void => {
    this.#words.edit = change(this.#words.edit)
    // Whoever has taken it back by hand has decided too.
    if (this.#theirs && !this.#words.isContestedBy(this.#theirs)) this.#takeTheirs()
    // The next try has the whole of it.
    if (this.#autosave.label === 'failed') this.#autosave.label = ''
    this.#update()
    this.#kept.soon()
    this.#autosave.begin(this.#saveAfterMs)
  }

  /** Follows what the screen says. */
  wish(wishes: Wishes<Item, How>): void {
    const before = this.#wishes
    this.#wishes = wishes
    const isOther = before.beside?.fields !== wishes.beside?.fields
    if (!isOther && before.maySave === wishes.maySave) return
    this.#update()
    if (isOther) this.#kept.soon()
    this.#autosave.begin(this.#saveAfterMs)
  }

  /** What the server has, while it is for the person to decide. Until then their words stay as they were made. */
  #theirs: Edit | null = null

  #takeTheirs(): void {
    if (this.#theirs) this.#words.take(this.#theirs)
    this.#theirs = null
  }

  /** The person has decided: their words count. */
  readonly insist = (): void => {
    this.#takeTheirs()
    this.#update()
    this.#autosave.begin(0)
  }

  /** Gives up what was written here and not saved. */
  readonly revert = (): void => {
    this.#takeTheirs()
    this.#words.edit = this.#words.stored
    this.#wishes = { ...this.#wishes, beside: undefined }
    this.#update()
    this.#kept.now()
  }

  /** A new record begins with something that its writer would miss. */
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

  /** What is to lie on the device. */
  #toKeep() {
    // What was left there is still to come.
    if (!this.#state.isOpen) return undefined
    if (!this.#isUnsaved) return null
    const { records, wsId, id } = this.#options
    const { edit, stored: before, sent } = this.#words
    const isGone = this.#state.isGone || undefined
    return {
      kept: { wsId, edit, before, sent, isGone, ...this.#wishes.beside?.fields },
      // What is only picked beside the words waits for nobody.
      path: this.#words.hasNews ? records.pathOf(wsId, id) : null,
    }
  }

  // On the screen

  #screens = 0
  #left = new AbortController()
  #stopListening = () => {}

  /** Gives the function that leaves it. What is written by then is still saved. */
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
      // In development every screen is taken away once and put back at once.
      queueMicrotask(() => this.#screens === 0 && void this.#leave())
    }
  }

  /** What the last screen has kept beside the words is there for the next one too. */
  comeBack(): void {
    this.#update({ found: this.#toKeep()?.kept ?? null })
  }

  /** Stays open for what goes on when its person has left the screen. */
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
      // They are discarded while this saves what was left.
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
    // Another try may have begun behind that one.
    this.#autosave.stop()
    await this.#saves.idle()
    if (this.#screens > 0) {
      // Somebody has come back meanwhile.
      this.#autosave.goOn(this.#saveAfterMs)
      return
    }
    // They have left once more since. Only the last time closes it.
    if (leaving !== this.#leavings) return
    openOnes.delete(this.#key)
    this.#kept.now()
    this.#autosave.stop()
    this.#stopListening()
    this.#left.abort()
  }

  /** What the words were made from may be newer than the device's own copy of the record. */
  #restore(found: KeptEdit<Edit>): void {
    const { rules, begins = false } = this.#options.records
    this.#words = new Words(rules, found.before, found.edit, found.sent)
    // The server may have it all the same, where its answer was lost.
    if (begins && isOfNewRecord(found, rules.empty)) this.#exists = false
    this.#update({ found, wasLeftBehind: true, isOpen: this.#state.isOpen || !this.#exists })
  }

  // What the server says

  /** Follows the stored record. */
  listen(): void {
    const { records, wsId, id } = this.#options
    this.#stopListening()
    this.#stopListening = records.watch(wsId, id, this.#hear, (failure) => this.#update({ failure }))
  }

  readonly tryAgain = (): void => {
    this.#update({ failure: null })
    this.listen()
  }

  /** The listener and the device's copy may be slower than the answer to a save: then they tell of what is over. */
  #savedAt: number

  readonly #hear = (record: Item | null, { fromCache, hasPendingWrites }: WatchFlags): void => {
    if (!record) this.#miss(fromCache)
    else if (timestampMs(record.updatedAt) < this.#savedAt && (fromCache || this.#state.isOpen)) return
    else if (!fromCache && !hasPendingWrites) this.#take(record)
    // The device's own copy may be old, and what it has only sent may be refused: it is there to begin with.
    else if (this.#state.isOpen || this.#state.found) this.#update({ record, isOpen: true, failure: null })
    else this.#open(record)
  }

  #open(record: Item): void {
    this.#exists = true
    this.#words = new Words(this.#options.records.rules, this.#editOf(record))
    this.#update({ record, isOpen: true, failure: null })
  }

  /** Lays what is written here over what the server has now. */
  #take(record: Item, isSettled = false): void {
    if (!this.#state.isOpen && !this.#state.found) {
      this.#open(record)
      return
    }
    this.#exists = true
    // What others write comes in beside what is being typed here, never in its place.
    this.#wishes.commit?.()
    const now = this.#editOf(record)
    this.#theirs = this.#words.isContestedBy(now) ? now : null
    if (!this.#theirs) this.#words.take(now, isSettled)
    this.#update({ record, isOpen: true, isGone: false, failure: null })
    this.#kept.soon()
    if (this.#autosave.label === 'waiting') this.#autosave.begin(0)
    else this.#autosave.goOn(this.#saveAfterMs)
  }

  /** The server, or the device, has no such record. */
  #miss(fromCache: boolean): void {
    const { isOpen, found } = this.#state
    const { waiting } = this.#options.records
    if (!this.#exists || (fromCache && isOpen)) return
    if (fromCache && waiting) this.#update({ failure: i18nError(waiting, 'The device has no copy.') })
    if (fromCache) return
    if (found || (isOpen && (this.#words.hasNews || this.#autosave.label))) {
      // Somebody has deleted it: from now on all of its words are only here.
      this.#words.stored = this.#options.records.rules.empty
      this.#theirs = null
      this.#update({ isOpen: true, isGone: true })
      this.#kept.now()
    } else this.#update({ isOpen: false, failure: this.#notFound() })
  }

  #notFound(): Error {
    return i18nError(this.#options.records.notFound, 'There is no such record.')
  }

  /** Looks at the server what the record is by now, without waiting for the listener. */
  readonly reload = async (): Promise<Item | null> => {
    const { records, wsId, id } = this.#options
    const record = await records.read(wsId, id)
    this.#hear(record, FROM_SERVER)
    return record
  }

  // Saving

  readonly #saves = new SaveQueue()

  /**
   * Saves the words as they are when their turn has come, and gives the record as it is then. `asSeen`: not where
   * somebody else has changed anything, which its writer would send out unseen. `isWanted`: not once its writer was
   * told that it has failed.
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
    // It is saved, also where nobody can see how.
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

  /** Saves at once what is not saved yet, and fails as the save does. */
  readonly flush = async (): Promise<void> => {
    // What a button saves at this moment is not saved again: by then its record may be on its way to people.
    await this.#saves.idle()
    if (this.#mayGoOut) await this.save(this.#wishes.how?.(this.#state.record))
  }

  /** Fails unless the server has the last words and nothing that their writer has not seen: what follows needs both. */
  readonly settle = async (): Promise<void> => {
    this.#wishes.commit?.()
    await reached(this.flush())
    const { records, wsId, id } = this.#options
    const record = await records.read(wsId, id)
    const isSeen = record !== null && this.#words.haveSeen(this.#editOf(record))
    this.#hear(record, FROM_SERVER)
    if (!isSeen || this.#theirs) throw overtaken()
  }

  /** Deletes the record. Nothing that is still to be saved comes after it, unless that fails. */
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

/** Its writer has not seen what a save would replace or send out. */
const overtaken = () => i18nError('editing.overtaken', 'The record has changed elsewhere.')

const keyOf = ({ uid, wsId, id }: { uid: string; wsId: string; id: string }) => `${uid} ${wsId} ${id}`

/** Those that are on a screen or still being saved: whoever comes back finds them as they were. */
const openOnes = new Map<string, object>()

export function openRecord<Item extends { updatedAt?: unknown }, Edit extends object, How>(
  options: OpenOptions<Item, Edit, How>,
): OpenRecord<Item, Edit, How> {
  const open = openOnes.get(keyOf(options)) as OpenRecord<Item, Edit, How> | undefined
  open?.comeBack()
  return open ?? new OpenRecord(options)
}
