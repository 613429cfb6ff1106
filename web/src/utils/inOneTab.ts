import { isStorageRefused } from './browserStorage.ts'
import { wait } from './wait.ts'

/** Whether a tab can know what the others are doing. A browser that refuses its storage refuses locks too. */
export const knowsOtherTabs = (): boolean => 'locks' in navigator && !isStorageRefused()

/** A phone may put a tab to sleep in the middle of its turn. */
const TURN_MS = 90_000

/** What one tab has stored takes a moment until another one reads it. */
const SETTLE_MS = 1500

/** A mutex between tabs: one of them at a time runs something. The next has its turn when it ends, or its page does. */
export async function inOneTab(name: string, action: () => Promise<void>): Promise<void> {
  if (!knowsOtherTabs()) return action()
  const { locks } = navigator
  const actNext = () => wait(SETTLE_MS).then(action)
  try {
    const wasFree = await locks.request(name, { ifAvailable: true }, async (turn) => {
      if (turn) await action()
      return turn !== null
    })
    if (!wasFree) await locks.request(name, { signal: AbortSignal.timeout(TURN_MS) }, actNext)
  } catch (failure) {
    // Any other failure says that this tab has slept, and another one has taken over.
    if ((failure as Error).name === 'TimeoutError') await locks.request(name, { steal: true }, actNext)
  }
}
