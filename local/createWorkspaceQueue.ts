import { availableParallelism } from 'node:os'

const MAX_PARALLEL = 2 * availableParallelism()

/**
 * Runs one task at a time for each workspace. All workspaces of one owner together get at most half of the
 * `maxParallel` slots. By default, each workspace counts as its own owner.
 */
export function createWorkspaceQueue(ownerOf = (workspace: string) => workspace, maxParallel = MAX_PARALLEL) {
  /** Workspaces with a running task, and their owners. */
  const running = new Map<string, string>()
  const waiting: { workspace: string; begin: () => void }[] = []

  function canStart(workspace: string): boolean {
    const owner = ownerOf(workspace)
    const runningOfOwner = [...running.values()].filter((other) => other === owner).length
    return !running.has(workspace) && runningOfOwner < maxParallel / 2
  }

  function startNext(): void {
    const next = running.size < maxParallel && waiting.find(({ workspace }) => canStart(workspace))
    if (!next) return
    waiting.splice(waiting.indexOf(next), 1)
    running.set(next.workspace, ownerOf(next.workspace))
    next.begin()
  }

  return async <Result>(workspace: string, work: () => Promise<Result>): Promise<Result> => {
    await new Promise<void>((begin) => {
      waiting.push({ workspace, begin })
      startNext()
    })
    try {
      return await work()
    } finally {
      running.delete(workspace)
      startNext()
    }
  }
}
