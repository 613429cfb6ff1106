import { claimSlot } from '../../services/draftSlots.ts'
import { dropUnsaved, keepUnsaved, markSubmitted } from '../../services/unsaved.ts'
import { type EditBackup, readBackup } from './editBackup.ts'
import type { MergeRules } from './mergeRules.ts'

/** Writing a long document into the browser's storage takes time, so this doesn't happen for every key. */
const WRITE_AFTER_MS = 500

interface NewBackup<Edit> {
  kept: EditBackup<Edit>
  /**
   * The editor's URL, which the notice about unsaved changes links to. Null if only extra fields are unsaved, such as
   * the time of a post, which needs no notice.
   */
  path: string | null
}

/**
 * Stores the unsaved edit of a record in the browser, so that it survives a reload. Each editor locks a slot, which is
 * a storage key of its own, so that other tabs can't overwrite the edit.
 */
export class BackupWriter<Edit extends object> {
  readonly #uid: string
  /** Returns null if there is nothing to store, and undefined until the editor has loaded the backup. */
  readonly #build: () => NewBackup<Edit> | null | undefined
  #isStored = false
  #timer: ReturnType<typeof setTimeout> | undefined
  /** Null until the lock is granted. */
  place: string | null = null

  constructor(uid: string, toKeep: () => NewBackup<Edit> | null | undefined) {
    this.#uid = uid
    this.#build = toKeep
  }

  /** Locks a slot, and returns the edit that an earlier session left there. */
  async open(rules: MergeRules<Edit>, id: string, left: AbortSignal): Promise<EditBackup<Edit> | null> {
    this.place = await claimSlot(this.#uid, id, left)
    const found = this.place ? readBackup(rules, this.#uid, this.place) : null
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
    const toKeep = this.#build()
    if (!this.place || toKeep === undefined) return
    const { kept, path } = toKeep ?? {}
    // Also deletes the path that was stored with an earlier edit.
    if (this.#isStored && !path) dropUnsaved(this.#uid, this.place)
    this.#isStored = kept !== undefined
    if (kept) keepUnsaved(this.#uid, this.place, kept)
    if (path) markSubmitted(this.#uid, this.place, path)
  }
}
