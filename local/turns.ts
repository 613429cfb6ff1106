import { availableParallelism } from 'node:os'

const MOST_AT_ONCE = 2 * availableParallelism()

/**
 * A queue for one kind of heavy work. Each workspace runs one task at a time, and all together run `mostAtOnce`. An
 * owner of many workspaces gets at most half of these slots.
 */
export function turns(ownerOf = (workspace: string) => workspace, mostAtOnce = MOST_AT_ONCE) {
  /** Workspaces with a running task, and their owners. */
  const running = new Map<string, string>()
  const waiting: { workspace: string; begin: () => void }[] = []

  function mayBegin(workspace: string): boolean {
    const owner = ownerOf(workspace)
    const own = [...running.values()].filter((other) => other === owner).length
    return !running.has(workspace) && own < mostAtOnce / 2
  }

  function beginNext(): void {
    const next = running.size < mostAtOnce && waiting.find(({ workspace }) => mayBegin(workspace))
    if (!next) return
    waiting.splice(waiting.indexOf(next), 1)
    running.set(next.workspace, ownerOf(next.workspace))
    next.begin()
  }

  return async <Result>(workspace: string, work: () => Promise<Result>): Promise<Result> => {
    await new Promise<void>((begin) => {
      waiting.push({ workspace, begin })
      beginNext()
    })
    try {
      return await work()
    } finally {
      running.delete(workspace)
      beginNext()
    }
  }
}
