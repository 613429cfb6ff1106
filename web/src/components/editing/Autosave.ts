import { isLostConnection } from '../../i18n/errorText.ts'
import { isOffline } from '../../utils/isOffline.ts'

const RETRY_AFTER_MS = 3000
/** The server has refused it, for a reason that may pass. */
const RETRY_REFUSED_AFTER_MS = 15_000
/** After that, somebody wonders where their words are. */
const SLOW_MS = 5000

interface AutosaveOptions {
  /** Whether there is something that may be saved by itself now. */
  isDue: () => boolean
  save: () => Promise<unknown>
  onLabel: () => void
}

/** Debounces the saves of an editor: it saves by itself a moment after the last change, and retries after a failure. */
export class Autosave {
  readonly #options: AutosaveOptions
  #timer: ReturnType<typeof setTimeout> | undefined
  /** "slow" and "waiting": for the server. */
  label: '' | 'saving' | 'slow' | 'saved' | 'waiting' | 'failed' = ''

  constructor(options: AutosaveOptions) {
    this.#options = options
  }

  /** From the last change on. */
  begin(afterMs: number): void {
    this.stop()
    if (this.#options.isDue()) this.#timer = setTimeout(() => void this.#save(), afterMs)
  }

  /** Lets a time that runs already run out. */
  goOn(afterMs: number): void {
    if (!this.#timer) this.begin(afterMs)
  }

  stop(): void {
    clearTimeout(this.#timer)
    this.#timer = undefined
  }

  show(label: typeof this.label): void {
    this.label = label
    this.#options.onLabel()
  }

  async #save(): Promise<void> {
    this.#timer = undefined
    this.show('saving')
    const slow = setTimeout(() => this.show('slow'), SLOW_MS)
    try {
      await this.#options.save()
      this.show('saved')
    } catch (failure) {
      const isLost = tellFailure(failure)
      this.show(isOvertaken(failure) ? '' : isLost ? 'waiting' : 'failed')
      this.goOn(isLost ? RETRY_AFTER_MS : RETRY_REFUSED_AFTER_MS)
    } finally {
      clearTimeout(slow)
    }
  }
}

/** What others have changed meanwhile is shown beside the words. */
const isOvertaken = (failure: unknown) => (failure as { i18n?: unknown }).i18n === 'editing.overtaken'

/** Whether the connection alone is to blame. That there is none, the browser tells by itself. */
export function tellFailure(failure: unknown): boolean {
  const isLost = isLostConnection(failure as Error)
  if (!isOvertaken(failure) && (!isLost || !isOffline())) console.error('[editing] autosave', failure)
  return isLost
}
