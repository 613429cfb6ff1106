const MOST_AT_ONCE = 2

/** For one kind of heavy work: few workspaces do it at once, and each of them one thing after another. */
export function turns() {
  const running = new Set<string>()
  const waiting: { workspace: string; begin: () => void }[] = []

  function beginNext(): void {
    const next = running.size < MOST_AT_ONCE && waiting.find(({ workspace }) => !running.has(workspace))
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
