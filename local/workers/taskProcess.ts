import { fork } from 'node:child_process'
import { join } from 'node:path'
import type { TaskProblem } from './taskError.ts'

/** An error without a `problem` is a bug, and not the file's fault. */
type Answer = { result: unknown } | { error: string; problem?: TaskProblem }

/** A process that runs one task after another until it is ended. */
export class TaskProcess {
  readonly #process = fork(join(import.meta.dirname, 'process.mjs'), [String(process.pid)], {
    execArgv: [],
    serialization: 'advanced',
  })
  #settle: (answer: Answer) => void = () => {}
  hasEnded = false

  constructor() {
    const giveUp = (answer: Answer) => {
      this.hasEnded = true
      this.#settle(answer)
    }
    this.#process
      .on('message', (answer: Answer) => this.#settle(answer))
      .on('exit', (code) => {
        // With an exit code, the process has crashed. Without one, it was killed for its use of time or memory.
        if (code !== null) giveUp({ error: `A process of the workshop has ended with ${code}.` })
        else giveUp({ error: 'This file asked for too much time or memory.', problem: 'tooMuch' })
      })
      .on('error', (error) => giveUp({ error: String(error) }))
  }

  /** Kills the process if the task takes longer than `mostMs`. */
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
