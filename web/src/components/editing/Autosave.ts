/*
 * Saves after a delay and tries again when a save fails. A timer that runs out calls the owner's
 * `save`, and each change of `status` is announced through `onStatus`. After a success, nothing
 * more is scheduled until the owner sets a timer again.
 */
import { isLostConnection } from '../../i18n/errorText.ts'
import { isOffline } from '../../utils/isOffline.ts'

const RETRY_AFTER_MS = 3000
/** A save that the server has refused is retried too, because some refusals are temporary. */
const RETRY_REFUSED_AFTER_MS = 15_000
const SLOW_MS = 5000

interface AutosaveOptions {
  canSave: () => boolean
  save: () => Promise<unknown>
  onStatus: () => void
}

export class Autosave {
  readonly #options: AutosaveOptions
  #timer: ReturnType<typeof setTimeout> | undefined
  /** "slow": the save takes longer than `SLOW_MS`. "waiting": the connection was lost. */
  status: '' | 'saving' | 'slow' | 'saved' | 'waiting' | 'failed' = ''

  constructor(options: AutosaveOptions) {
    this.#options = options
  }

  restartTimer(afterMs: number): void {
    this.stop()
    if (this.#options.canSave()) this.#timer = setTimeout(() => void this.#save(), afterMs)
  }

  ensureTimer(afterMs: number): void {
    if (!this.#timer) this.restartTimer(afterMs)
  }

  /**
   * Cancels only a pending timer. A save that is already running goes on and still sets the
   * status.
   */
  stop(): void {
    clearTimeout(this.#timer)
    this.#timer = undefined
  }

  setStatus(label: typeof this.status): void {
    this.status = label
    this.#options.onStatus()
  }

  async #save(): Promise<void> {
    // Without this, `ensureTimer` would take the expired timer for a pending one after a failure,
    // and there would be no retry.
    this.#timer = undefined
    this.setStatus('saving')
    const slow = setTimeout(() => this.setStatus('slow'), SLOW_MS)
    try {
      await this.#options.save()
      this.setStatus('saved')
    } catch (failure) {
      const isLost = logFailure(failure)
      this.setStatus(isConflictError(failure) ? '' : isLost ? 'waiting' : 'failed')
      // Keeps a timer that was set while the save was running.
      this.ensureTimer(isLost ? RETRY_AFTER_MS : RETRY_REFUSED_AFTER_MS)
    } finally {
      clearTimeout(slow)
    }
  }
}

const isConflictError = (failure: unknown) => (failure as { i18n?: unknown }).i18n === 'editing.overtaken'

/** Returns true if the connection was lost. */
export function logFailure(failure: unknown): boolean {
  const isLost = isLostConnection(failure as Error)
  // A lost connection is logged only if `isOffline` doesn't already explain it.
  if (!isConflictError(failure) && (!isLost || !isOffline())) console.error('[editing] autosave', failure)
  return isLost
}
