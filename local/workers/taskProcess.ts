import { fork } from 'node:child_process'
import { join } from 'node:path'
import type { TaskProblem } from './taskError.ts'

/** `problem` is set if the file that the task has opened is the likely cause of the error. */
type TaskAnswer = { result: unknown } | { error: string; problem?: TaskProblem }

/** Runs one task at a time: wait for its answer before the next `run`. */
export class TaskProcess {
  readonly #process = fork(join(import.meta.dirname, 'process.mjs'), [String(process.pid)], {
    execArgv: [],
    serialization: 'advanced',
  })
  #settle: (answer: TaskAnswer) => void = () => {}
  hasEnded = false

  constructor() {
    const fail = (answer: TaskAnswer) => {
      this.hasEnded = true
      this.#settle(answer)
    }
    this.#process
      .on('message', (answer: TaskAnswer) => this.#settle(answer))
      .on('exit', (code) => {
        // With an exit code, the process has crashed. Without one, it was killed, usually for its use of time or
        // memory.
        if (code !== null) fail({ error: `A worker process has ended with ${code}.` })
        else fail({ error: 'This file asked for too much time or memory.', problem: 'tooMuch' })
      })
      .on('error', (error) => fail({ error: String(error) }))
  }

  async run(task: object, timeoutMs: number): Promise<TaskAnswer> {
    const timeout = setTimeout(() => this.end(), timeoutMs)
    const answer = await new Promise<TaskAnswer>((resolve) => {
      this.#settle = resolve
      this.#process.send(task)
    })
    clearTimeout(timeout)
    return answer
  }

  end(): void {
    this.#process.kill('SIGKILL')
  }
}
