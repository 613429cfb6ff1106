/** The saves of one record, which run one after the other. */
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

  /** Resolves when nothing is on its way. */
  async idle(): Promise<void> {
    // Somebody else who has waited for it may have begun another.
    while (this.#waiting > 0) await this.#last
  }
}
