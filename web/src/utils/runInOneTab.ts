import { isStorageBlocked } from './browserStorage.ts'
import { wait } from './wait.ts'

/** Whether the tabs can share locks. Browsers that block the local storage block locks too. */
export const canLockTabs = (): boolean => 'locks' in navigator && !isStorageBlocked()

/** After this time, the tab that holds the lock has probably been suspended, as phones do. */
const LOCK_TIMEOUT_MS = 90_000

/**
 * The next tab waits for this time before it runs the action, because a value that the previous tab has stored arrives
 * after a moment.
 */
const SETTLE_MS = 1500

/**
 * A mutex between tabs: runs `action` in one tab at a time. `action` must handle its own errors, because they may get
 * lost here.
 */
export async function runInOneTab(name: string, action: () => Promise<void>): Promise<void> {
  if (!canLockTabs()) return action()
  const { locks } = navigator
  const actAfterDelay = () => wait(SETTLE_MS).then(action)
  try {
    const wasFree = await locks.request(name, { ifAvailable: true }, async (lock) => {
      if (lock) await action()
      return lock !== null
    })
    if (!wasFree) await locks.request(name, { signal: AbortSignal.timeout(LOCK_TIMEOUT_MS) }, actAfterDelay)
  } catch (failure) {
    // An `AbortError` means that another tab has taken the lock, and runs the action.
    if ((failure as Error).name === 'TimeoutError') await locks.request(name, { steal: true }, actAfterDelay)
  }
}
