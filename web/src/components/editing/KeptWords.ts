import { takePlace } from '../../services/places.ts'
import { dropUnsaved, keepUnsaved, wantSaved } from '../../services/unsaved.ts'
import type { EditRules } from './editRules.ts'
import { type KeptEdit, readKept } from './keptEdits.ts'

/** Typing goes on beside it: what is long takes its time to be written on the device. */
const KEEP_AFTER_MS = 500

/** What is to lie on the device now. */
interface ToKeep<Edit> {
  kept: KeptEdit<Edit>
  /** The screen on which its writer takes it for saved; null for what waits for nobody. */
  path: string | null
}

/** The words of an open record as they lie on the device. No other editor writes there meanwhile, in any tab. */
export class KeptWords<Edit extends object> {
  readonly #uid: string
  /** Null where nothing would be lost; undefined while nobody knows. */
  readonly #toKeep: () => ToKeep<Edit> | null | undefined
  #isKept = false
  #timer: ReturnType<typeof setTimeout> | undefined
  place: string | null = null

  constructor(uid: string, toKeep: () => ToKeep<Edit> | null | undefined) {
    this.#uid = uid
    this.#toKeep = toKeep
  }

  /** Gives what was left there. */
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
