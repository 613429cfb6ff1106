import { takePlace } from '../../services/places.ts'
import { dropUnsaved, keepUnsaved, wantSaved } from '../../services/unsaved.ts'
import type { EditRules } from './editRules.ts'
import { type KeptEdit, readKept } from './keptEdits.ts'

/** Writing a long document into the browser's storage takes time, so this doesn't happen for every key. */
const KEEP_AFTER_MS = 500

interface ToKeep<Edit> {
  kept: KeptEdit<Edit>
  /** The editor's URL, while the edit still has to be saved. Null where a choice is kept that is lost without harm. */
  path: string | null
}

/**
 * Keeps the unsaved edit of a record in the browser's storage, so that it survives a reload. A lock on `place`, the
 * storage key, keeps editors in other tabs from overwriting it.
 */
export class KeptWords<Edit extends object> {
  readonly #uid: string
  /** Gives null where there is nothing to keep, and undefined until the editor has loaded the backup. */
  readonly #toKeep: () => ToKeep<Edit> | null | undefined
  #isKept = false
  #timer: ReturnType<typeof setTimeout> | undefined
  place: string | null = null

  constructor(uid: string, toKeep: () => ToKeep<Edit> | null | undefined) {
    this.#uid = uid
    this.#toKeep = toKeep
  }

  /** Locks a storage key, and gives the edit that an earlier session left there. */
  async open(rules: EditRules<Edit>, id: string, left: AbortSignal): Promise<KeptEdit<Edit> | null> {
    this.place = await takePlace(this.#uid, id, left)
    const found = this.place ? readKept(rules, this.#uid, this.place) : null
    this.#isKept = found !== null
    return found
  }

  soon(): void {
    if (document.visibilityState === 'hidden') this.now()
    else this.#timer ??= setTimeout(() => this.now(), KEEP_AFTER_MS)
  }

  now(): void {
    clearTimeout(this.#timer)
    this.#timer = undefined
    const toKeep = this.#toKeep()
    if (!this.place || toKeep === undefined) return
    const { kept, path } = toKeep ?? {}
    if (this.#isKept && !path) dropUnsaved(this.#uid, this.place)
    this.#isKept = kept !== undefined
    if (kept) keepUnsaved(this.#uid, this.place, kept)
    if (path) wantSaved(this.#uid, this.place, path)
  }
}
