import { type ChildProcess, fork } from 'node:child_process'
import { join } from 'node:path'
import { TaskError, type TaskProblem } from './taskError.ts'
import type { Tasks } from './tasks.ts'

/** `problem` is set if the file that the task has opened is the likely cause of the error. */
type TaskAnswer = { result: unknown } | { error: string; problem?: TaskProblem }

const MAX_TASK_MS = 30_000

/** Opens untrusted files in a child process, one after the other. */
export class TaskWorker {
  #process: ChildProcess | undefined
  #lastTask: Promise<unknown> = Promise.resolve()
  #settle: (answer: TaskAnswer) => void = () => {}

  /** Throws a `TaskError` if the task's file is unreadable, or takes longer than `timeoutMs`. */
  run<Name extends keyof Tasks>(
    name: Name,
    argument: Parameters<Tasks[Name]>[0],
    timeoutMs = MAX_TASK_MS,
  ): Promise<Awaited<ReturnType<Tasks[Name]>>> {
    const result = this.#lastTask.then(() => this.#runTask({ name, argument }, timeoutMs))
    this.#lastTask = result.catch(() => {})
    return result as Promise<Awaited<ReturnType<Tasks[Name]>>>
  }

  stop(): void {
    this.#process?.kill('SIGKILL')
  }

  async #runTask(task: object, timeoutMs: number): Promise<unknown> {
    this.#process ??= this.#startProcess()
    const timeout = setTimeout(() => this.stop(), timeoutMs)
    const answer = await new Promise<TaskAnswer>((resolve) => {
      this.#settle = resolve
      this.#process?.send(task)
    })
    clearTimeout(timeout)
    if ('result' in answer) return answer.result
    throw answer.problem ? new TaskError(answer.problem, answer.error) : new Error(answer.error)
  }

  #startProcess(): ChildProcess {
    return fork(join(import.meta.dirname, 'process.mjs'), { execArgv: [], serialization: 'advanced' })
      .on('message', (answer: TaskAnswer) => this.#settle(answer))
      .on('exit', () => {
        this.#process = undefined
        this.#settle({ error: 'This file asked for too much time.', problem: 'tooMuch' })
      })
  }
}
