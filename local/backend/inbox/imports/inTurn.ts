/** Each of them keeps a whole file in memory. */
const MOST_AT_ONCE = 2

const running = new Set<string>()
const waiting: { wsId: string; begin: () => void }[] = []

/** Lets few workspaces do what is heavy at once, and each of them one thing after another. */
export async function inTurn<Result>(wsId: string, work: () => Promise<Result>): Promise<Result> {
  await new Promise<void>((begin) => {
    waiting.push({ wsId, begin })
    beginNext()
  })
  try {
    return await work()
  } finally {
    running.delete(wsId)
    beginNext()
  }
}

function beginNext(): void {
  const next = running.size < MOST_AT_ONCE && waiting.find(({ wsId }) => !running.has(wsId))
  if (!next) return
  waiting.splice(waiting.indexOf(next), 1)
  running.add(next.wsId)
  next.begin()
}
