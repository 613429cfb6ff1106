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
    // Another caller that was waiting may have started a new save.
    while (this.#waiting > 0) await this.#last
  }
}
