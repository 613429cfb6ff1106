/** The current time for all local services. Tests can move it forward. */
export class Clock {
  #ahead = 0

  now(): number {
    return Date.now() + this.#ahead
  }

  advance(milliseconds: number): void {
    this.#ahead += milliseconds
  }

  /** Runs the action, then undoes any `advance` that it made. */
  restoreAfter(action: () => void): void {
    const ahead = this.#ahead
    try {
      action()
    } finally {
      this.#ahead = ahead
    }
  }
}
