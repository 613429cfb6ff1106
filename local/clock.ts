/** The time that every local service goes by. A test moves it. */
export class Clock {
  #ahead = 0

  now(): number {
    return Date.now() + this.#ahead
  }

  advance(milliseconds: number): void {
    this.#ahead += milliseconds
  }

  /** Is back in the present afterwards, however far the action has moved it. */
  returnAfter(action: () => void): void {
    const ahead = this.#ahead
    try {
      action()
    } finally {
      this.#ahead = ahead
    }
  }
}
