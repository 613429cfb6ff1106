/**
 * Runs saves one after another in the order they were added; a failed one rejects for its caller
 * but doesn't hold up the next.
 */
export class SaveQueue {
  #waiting = 0
  #last: Promise<unknown> = Promise.resolve()

  add<Result>(save: () => Promise<Result>): Promise<Result> {
    this.#waiting++
    const saved = this.#last.then(save).finally(() => {
      this.#waiting--
    })
    this.#last = saved.catch(() => {})
    return saved
  }

  async idle(): Promise<void> {
    // More saves may have been added meanwhile.
    while (this.#waiting > 0) await this.#last
  }
}
