import { isStorageBlocked } from './browserStorage.ts'
import { wait } from './wait.ts'

/** Whether the tabs can share locks. Browsers that block the local storage block locks too. */
export const canLockTabs = (): boolean => 'locks' in navigator && !isStorageBlocked()

/**
 * A tab waits this long for the lock. Then it steals the lock, because the tab that holds it has probably been
 * suspended.
 */
const LOCK_TIMEOUT_MS = 90_000

/** How long a value that another tab has stored may take to arrive in this one. */
const SETTLE_MS = 1500

/**
 * Of the tabs that call this with the same `name`, only one at a time runs its `action`, if the browser has locks.
 * `action` must handle its own errors, because they may get lost here.
 */
export async function runWithTabLock(name: string, action: () => Promise<void>): Promise<void> {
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
    // Other errors are ignored: an `AbortError` means that another tab has stolen the lock, and runs the action.
    if ((failure as Error).name === 'TimeoutError') await locks.request(name, { steal: true }, actAfterDelay)
  }
}
