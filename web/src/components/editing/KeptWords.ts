import { takePlace } from '../../services/places.ts'
import { dropUnsaved, keepUnsaved, readUnsaved, wantSaved } from '../../services/unsaved.ts'
import type { KeptEdit } from './keptEdits.ts'

/** Typing goes on beside it: what is long takes its time to be written on the device. */
const KEEP_AFTER_MS = 500

/** What is to lie on the device now. */
interface ToKeep<Edit> {
  kept: KeptEdit<Edit>
  /** The screen on which its writer takes it for saved; null for what waits for nobody. */
  path: string | null
}

/** The words of an open record as they lie on the device. No other editor writes there meanwhile, in any tab. */
export class KeptWords<Edit> {
  readonly #uid: string
  /** Null where nothing would be lost. */
  readonly #toKeep: () => ToKeep<Edit> | null
  #isKept = false
  #timer: ReturnType<typeof setTimeout> | undefined
  place: string | null = null

  constructor(uid: string, toKeep: () => ToKeep<Edit> | null) {
    this.#uid = uid
    this.#toKeep = toKeep
  }

  /** Gives what was left there. */
  async open(id: string, left: AbortSignal): Promise<KeptEdit<Edit> | null> {
    this.place = await takePlace(this.#uid, id, left)
    const found = this.place && readUnsaved<KeptEdit<Edit>>(this.#uid, this.place)
    this.#isKept = Boolean(found)
    return found || null
  }

  soon(): void {
    if (document.visibilityState === 'hidden') this.now()
    else this.#timer ??= setTimeout(() => this.now(), KEEP_AFTER_MS)
  }

  now(): void {
    clearTimeout(this.#timer)
    this.#timer = undefined
    if (!this.place) return
    const { kept, path } = this.#toKeep() ?? {}
    if (this.#isKept && !path) dropUnsaved(this.#uid, this.place)
    this.#isKept = kept !== undefined
    if (kept) keepUnsaved(this.#uid, this.place, kept)
    if (path) wantSaved(this.#uid, this.place, path)
  }
}
