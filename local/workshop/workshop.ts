import { turns } from '../turns.ts'
import { TaskError } from './taskError.ts'
import { TaskProcess } from './taskProcess.ts'
import type { Tasks } from './tasks.ts'

const MOST_MS = 30_000
const REST_MS = 300_000

/**
 * Opens uploaded files in a pool of worker processes, with limits to their time and memory. The files of one workspace
 * are processed one after the other, and delay no other workspace.
 */
export class Workshop {
  readonly #inTurn: ReturnType<typeof turns>
  readonly #resting = new Map<TaskProcess, NodeJS.Timeout>()

  constructor(ownerOf?: (workspace: string) => string) {
    this.#inTurn = turns(ownerOf)
  }

  /** Throws a `TaskError` if the file can't be used. */
  do<Name extends keyof Tasks>(
    workspace: string,
    name: Name,
    argument: Parameters<Tasks[Name]>[0],
    mostMs = MOST_MS,
  ): Promise<Awaited<ReturnType<Tasks[Name]>>> {
    const result = this.#inTurn(workspace, () => this.#ask({ name, argument }, mostMs))
    return result as Promise<Awaited<ReturnType<Tasks[Name]>>>
  }

  async #ask(task: object, mostMs: number): Promise<unknown> {
    const process = this.#rested() ?? new TaskProcess()
    const answer = await process.ask(task, mostMs)
    this.#rest(process)
    if ('result' in answer) return answer.result
    throw answer.problem ? new TaskError(answer.problem, answer.error) : new Error(answer.error)
  }

  stop(): void {
    for (const process of this.#resting.keys()) this.#end(process)
  }

  /** The process that was used last. The others time out. */
  #rested(): TaskProcess | undefined {
    for (const [process, ending] of [...this.#resting].reverse()) {
      clearTimeout(ending)
      this.#resting.delete(process)
      if (!process.hasEnded) return process
    }
    return undefined
  }

  #rest(process: TaskProcess): void {
    if (!process.hasEnded) this.#resting.set(process, setTimeout(() => this.#end(process), REST_MS).unref())
  }

  #end(process: TaskProcess): void {
    clearTimeout(this.#resting.get(process))
    this.#resting.delete(process)
    process.end()
  }
}
