import { isSame } from '../../../../shared/merging.ts'
import { createStore, type Store } from '../../utils/createStore.ts'
import type { AutosavedRecords } from './autosavedRecords.ts'

/** `createAutosaver` says what leads from one phase to the next. */
export type Phase =
  /** Nothing can be shown yet, or there is no such record. */
  | 'loading'
  /** A copy can already be edited while the record is being read. */
  | 'preview'
  /** The first save will create the record. */
  | 'new'
  | 'current'
  /** Like `current`, but the server may have newer content, so edits wait on the device. */
  | 'cached'
  /** Somebody has deleted the record while it was open. */
  | 'deleted'

export type SaveState = '' | 'saving' | 'saved' | 'failed'

interface RecordState<Item, Edit> {
  phase: Phase
  /** The phase is neither `loading` nor `deleted`. */
  isOpen: boolean
  /** The record as this device knows it. Null for a new one until its first save. */
  record: Item | null
  /** The text on the screen. */
  edit: Edit
  hasChanges: boolean
  saveState: SaveState
  loadError: Error | null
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
 * The content of a record while it is edited, in up to three versions: `edit` is on the screen, `#sent` is on its way to
 * the server, and `#saved` is on the server. Changes by others are merged into `edit`. If two people change the same
 * text, the last save wins.
 */
export class EditedRecord<Item, Edit extends object> {
  readonly options: OpenOptions<Item, Edit>
  /** `useAutosavedRecord` updates them after each rendering. */
  readonly screenOptions: ScreenOptions
  /** Whether the person has left the screen. A save may still be running. */
  hasLeft = false
  readonly store: Store<RecordState<Item, Edit>>
  readonly #toEdit: (item: Item) => Edit
  /** The text that was on the screen when the record was last loaded or saved. */
  #saved: Edit
  /** `#saved` as the server has it. Saving may have trimmed its texts. */
  #stored: Edit
  /** The edits that are on their way to the server. There are several if the person presses a button or leaves. */
  #sent: Edit[] = []
  /** The newest content that was read during a save. It is merged after the save. */
  #readDuringSave: Edit | null = null

  constructor(options: OpenOptions<Item, Edit> & ScreenOptions) {
    const { records, initial, preview } = options
    this.options = options
    this.screenOptions = { ...options }
    this.#toEdit = records.createReader()
    this.#stored = preview ? this.#toEdit(preview) : records.empty
    this.#saved = this.#stored
    const edit = initial ?? this.#stored
    this.store = createStore<RecordState<Item, Edit>>({
      phase: initial ? 'new' : preview ? 'preview' : 'loading',
      isOpen: Boolean(initial ?? preview),
      record: preview ?? null,
      edit,
      hasChanges: !isSame(edit, this.#saved),
      saveState: '',
      loadError: null,
      unsavableText: '',
    })
  }

  get state(): RecordState<Item, Edit> {
    return this.store.get()
  }

  update(changes: Partial<Omit<RecordState<Item, Edit>, 'isOpen' | 'hasChanges'>>): void {
    const next = { ...this.state, ...changes }
    const isOpen = next.phase !== 'loading' && next.phase !== 'deleted'
    this.store.set({ ...next, isOpen, hasChanges: !isSame(next.edit, this.#saved) })
  }

  /** False until the first save of a new record has succeeded, and until an existing one has been read. */
  get isStored(): boolean {
    return ['current', 'cached', 'deleted'].includes(this.state.phase)
  }

  get isSaving(): boolean {
    return this.#sent.length > 0
  }

  /** The text that was last sent, or `#saved` if no save is running. */
  get lastSent(): Edit {
    return this.#sent.at(-1) ?? this.#saved
  }

  /**
   * The content that the edit changes. The server may have what was sent, or not. What was typed after that has to
   * count as a change in both cases.
   */
  get changedContent(): Edit {
    const { merge } = this.options.records
    return this.#sent.reduce((base, sent) => merge(this.state.edit, sent, base), this.#saved)
  }

  /** Unlike the state of the last rendering, this includes what has just been typed. */
  readonly readLatest = (): Edit => {
    this.screenOptions.commit?.()
    return this.state.edit
  }

  /** For automatic corrections. They don't count as the person's changes, and are saved together with the next ones. */
  readonly correct = (change: (latest: Edit) => Edit): void => {
    this.#saved = change(this.#saved)
    this.update({ edit: change(this.state.edit) })
  }

  /** Shows the record as it was last loaded or saved. */
  revert(): void {
    this.update({ edit: this.#saved })
  }

  /** Takes over a record that was read for the first time, and returns its content. A preview may have been edited. */
  load(record: Item): Edit {
    const { edit, hasChanges } = this.state
    const now = this.#toEdit(record)
    const merged = hasChanges ? this.options.records.merge(this.#saved, edit, now) : now
    this.#saved = now
    this.#stored = now
    this.update({ edit: merged })
    return now
  }

  /** Merges the changes of others since the last snapshot into the edit. */
  follow(record: Item): void {
    const now = this.#toEdit(record)
    if (this.isSaving) this.#readDuringSave = now
    else this.#rebase(now)
  }

  #rebase(now: Edit): void {
    const { merge, normalize } = this.options.records
    if (isSame(now, this.#stored)) return
    const latest = this.readLatest()
    // What others have not changed stays as it was typed. A space at the end, for example, may begin the next word.
    const next = normalize ? merge(this.#stored, now, this.#saved) : now
    const edit = merge(this.#saved, latest, next)
    this.#saved = next
    this.#stored = now
    this.update({ edit })
  }

  /** Returns the edit to send. */
  startSave(): Edit {
    let edit = this.readLatest()
    // Others may have changed the record while the last save is still running.
    if (this.isSaving && this.#readDuringSave)
      edit = this.options.records.merge(this.lastSent, edit, this.#readDuringSave)
    this.#sent.push(edit)
    this.#readDuringSave = null
    this.update({ edit, saveState: 'saving' })
    return edit
  }

  confirmSave(sent: Edit): void {
    this.#sent = this.#sent.filter((one) => one !== sent)
    this.#saved = sent
    this.#stored = this.options.records.normalize?.(sent) ?? sent
    // The first save creates a new record.
    this.update({ phase: this.isStored ? this.state.phase : 'current' })
    if (this.isSaving) return
    if (this.#readDuringSave) this.#rebase(this.#readDuringSave)
    this.update({ saveState: 'saved' })
  }

  refuseSave(sent: Edit): void {
    this.#sent = this.#sent.filter((one) => one !== sent)
    // This content still has the refused edit. The next snapshot won't.
    this.#readDuringSave = null
    this.update({ saveState: 'failed' })
  }
}
