import { claimSlot } from '../../services/draftSlots.ts'
import { dropUnsaved, markSubmitted, storeUnsaved } from '../../services/unsaved.ts'
import { type EditBackup, readBackup } from './editBackup.ts'
import type { MergeRules } from './mergeRules.ts'

/** Writing a long document into the browser's storage takes time, so it is not done at every key press. */
const WRITE_AFTER_MS = 500

interface NewBackup<Edit> {
  backup: EditBackup<Edit>
  /** The path to which the notice about unsaved changes links. Null if there must be no notice. */
  path: string | null
}

/**
 * Stores the unsaved edit of a record in the browser, so that it survives a reload. The slot is the storage key.
 * Locking it keeps other tabs from overwriting the edit.
 */
export class BackupWriter<Edit extends object> {
  readonly #uid: string
  /** Returns null to delete the stored backup, and undefined to leave it alone. */
  readonly #build: () => NewBackup<Edit> | null | undefined
  #isStored = false
  #timer: ReturnType<typeof setTimeout> | undefined
  /** Null until `open` has found a slot. */
  slot: string | null = null

  constructor(uid: string, build: () => NewBackup<Edit> | null | undefined) {
    this.#uid = uid
    this.#build = build
  }

  /** Locks a slot. Returns the unsaved edit that an earlier page has left in it, or null. */
  async open(rules: MergeRules<Edit>, id: string, closed: AbortSignal): Promise<EditBackup<Edit> | null> {
    this.slot = await claimSlot(this.#uid, id, closed)
    const found = this.slot ? readBackup(rules, this.#uid, this.slot) : null
    this.#isStored = found !== null
    return found
  }

  schedule(): void {
    if (document.visibilityState === 'hidden') this.write()
    else this.#timer ??= setTimeout(() => this.write(), WRITE_AFTER_MS)
  }

  write(): void {
    clearTimeout(this.#timer)
    this.#timer = undefined
    const newBackup = this.#build()
    if (!this.slot || newBackup === undefined) return
    const { backup, path } = newBackup ?? {}
    // Delete the earlier edit with its path first, because `storeUnsaved` replaces only the edit.
    if (this.#isStored && !path) dropUnsaved(this.#uid, this.slot)
    this.#isStored = backup !== undefined
    if (backup) storeUnsaved(this.#uid, this.slot, backup)
    if (path) markSubmitted(this.#uid, this.slot, path)
  }
}
