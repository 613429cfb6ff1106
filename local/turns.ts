import { availableParallelism } from 'node:os'

/** For one kind of heavy work: so many workspaces do it at once, and each of them one thing after another. */
export function turns(mostAtOnce = 2 * availableParallelism()) {
  const running = new Set<string>()
  const waiting: { workspace: string; begin: () => void }[] = []

  function beginNext(): void {
    const next = running.size < mostAtOnce && waiting.find(({ workspace }) => !running.has(workspace))
    if (!next) return
    waiting.splice(waiting.indexOf(next), 1)
    running.add(next.workspace)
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
