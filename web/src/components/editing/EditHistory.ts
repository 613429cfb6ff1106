const HISTORY_MERGE_MS = 600

export class EditHistory {
  readonly #maxSteps: number
  #past: string[]
  #future: string[] = []
  #recordedAt = 0
  #isTruncated = false

  constructor(initial: string, maxSteps: number) {
    this.#maxSteps = maxSteps
    this.#past = [initial]
  }

  get canUndo(): boolean {
    return this.#past.length > 1
  }

  /**
   * Whether anything has changed since the start. Stays true once a full history has dropped its first step, because
   * undo can't lead back to the start then.
   */
  get isChanged(): boolean {
    return this.#isTruncated || this.canUndo
  }

  get canRedo(): boolean {
    return this.#future.length > 0
  }

  get current(): string {
    return this.#past.at(-1) as string
  }

  /** With `joinsPrevious`, quick changes in a row, such as typing, become one step. */
  record(snapshot: string, joinsPrevious: boolean, now = Date.now()): void {
    if (this.#past.at(-1) === snapshot) return
    if (joinsPrevious && this.canUndo && now - this.#recordedAt < HISTORY_MERGE_MS) this.#past.pop()
    if (this.#past.at(-1) !== snapshot) this.#past.push(snapshot)
    if (this.#past.length > this.#maxSteps) {
      this.#past.shift()
      this.#isTruncated = true
    }
    this.#future = []
    this.#recordedAt = now
  }

  undo(): string | undefined {
    if (!this.canUndo) return undefined
    this.#future.push(this.#past.pop() as string)
    // The next change must not join the step that was just restored.
    this.#recordedAt = 0
    return this.#past.at(-1)
  }

  redo(): string | undefined {
    const next = this.#future.pop()
    if (next !== undefined) this.#past.push(next)
    return next
  }
}
