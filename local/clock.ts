/**
 * Tells the time as the system clock plus an offset that `advance` grows and `restoreAfter` puts
 * back, even when its action throws.
 */
export class Clock {
  #offsetMs = 0

  now(): number {
    return Date.now() + this.#offsetMs
  }

  advance(milliseconds: number): void {
    this.#offsetMs += milliseconds
  }

  restoreAfter(action: () => void): void {
    const ahead = this.#offsetMs
    try {
      action()
    } finally {
      this.#offsetMs = ahead
    }
  }
}
