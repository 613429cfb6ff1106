import { fork } from 'node:child_process'
import { join } from 'node:path'

type Answer = { result: unknown } | { error: string }

/** A process that does one task after another, until it is ended. */
export class TaskProcess {
  readonly #process = fork(join(import.meta.dirname, 'process.mjs'), {
    execArgv: [],
    serialization: 'advanced',
  })
  #settle: (answer: Answer) => void = () => {}
  hasEnded = false

  constructor() {
    const giveUp = () => {
      this.hasEnded = true
      this.#settle({ error: 'This file asked for too much time or memory.' })
    }
    this.#process
      .on('message', (answer: Answer) => this.#settle(answer))
      .on('exit', giveUp)
      .on('error', giveUp)
  }

  /** Ends with the task where that takes too long. */
  async ask(task: object, mostMs: number): Promise<Answer> {
    const tooLong = setTimeout(() => this.end(), mostMs)
    const answer = await new Promise<Answer>((resolve) => {
      this.#settle = resolve
      this.#process.send(task)
    })
    clearTimeout(tooLong)
    return answer
  }

  end(): void {
    this.#process.kill('SIGKILL')
  }
}
