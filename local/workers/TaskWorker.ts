import { createWorkspaceQueue } from '../createWorkspaceQueue.ts'
import { TaskError } from './taskError.ts'
import { TaskProcess } from './taskProcess.ts'
import type { Tasks } from './tasks.ts'

const MAX_TASK_MS = 30_000
const IDLE_TIMEOUT_MS = 300_000

/**
 * Runs tasks, such as opening an uploaded file, in a pool of worker processes, with limits to their time and memory.
 * The tasks of one workspace run one after the other. All workspaces of one owner together use at most half of the
 * pool.
 */
export class WorkerPool {
  readonly #queue: ReturnType<typeof createWorkspaceQueue>
  readonly #idle = new Map<TaskProcess, NodeJS.Timeout>()

  constructor(ownerOf?: (workspace: string) => string) {
    this.#queue = createWorkspaceQueue(ownerOf)
  }

  /** Throws a `TaskError` if the task's file is unreadable, or needs too much time or memory. */
  run<Name extends keyof Tasks>(
    workspace: string,
    name: Name,
    argument: Parameters<Tasks[Name]>[0],
    timeoutMs = MAX_TASK_MS,
  ): Promise<Awaited<ReturnType<Tasks[Name]>>> {
    const result = this.#queue(workspace, () => this.#runTask({ name, argument }, timeoutMs))
    return result as Promise<Awaited<ReturnType<Tasks[Name]>>>
  }

  async #runTask(task: object, timeoutMs: number): Promise<unknown> {
    const process = this.#takeIdle() ?? new TaskProcess()
    const answer = await process.run(task, timeoutMs)
    this.#keepIdle(process)
    if ('result' in answer) return answer.result
    throw answer.problem ? new TaskError(answer.problem, answer.error) : new Error(answer.error)
  }

  stop(): void {
    for (const process of this.#idle.keys()) this.#end(process)
  }

  /** Takes the idle process that was used last, so that the others can time out. */
  #takeIdle(): TaskProcess | undefined {
    for (const [process, ending] of [...this.#idle].reverse()) {
      clearTimeout(ending)
      this.#idle.delete(process)
      if (!process.hasEnded) return process
    }
    return undefined
  }

  #keepIdle(process: TaskProcess): void {
    if (!process.hasEnded)
      this.#idle.set(process, setTimeout(() => this.#end(process), IDLE_TIMEOUT_MS).unref())
  }

  #end(process: TaskProcess): void {
    clearTimeout(this.#idle.get(process))
    this.#idle.delete(process)
    process.end()
  }
}
