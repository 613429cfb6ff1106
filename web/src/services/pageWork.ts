import { wait } from '../utils/wait.ts'

/** What a reload would cut off half-way. Updates and signing out wait for it. */

const running = new Set<Promise<unknown>>()

/** Runs something that its person may leave, but that no update may end. */
export async function undisturbed<Result>(action: () => Result | Promise<Result>): Promise<Result> {
  const work = Promise.resolve(action())
  running.add(work)
  try {
    return await work
  } finally {
    running.delete(work)
  }
}

let isLetGo = false

/** From now on the browser asks about nothing that runs: its person is signed out. */
export function letPageGo(): void {
  isLetGo = true
}

/** Runs something long: the browser asks before the page goes. */
export async function holdingPage<Result>(action: () => Promise<Result>): Promise<Result> {
  const ask = (event: Event) => !isLetGo && event.preventDefault()
  window.addEventListener('beforeunload', ask)
  try {
    return await action()
  } finally {
    window.removeEventListener('beforeunload', ask)
  }
}

/** Whether something runs that a reload would cut off, or the browser would ask before it. */
export const isPageHeld = (): boolean =>
  running.size > 0 || !window.dispatchEvent(new Event('beforeunload', { cancelable: true }))

const WORK_LIMIT_MS = 4000

/** Waits for what still runs, though not for ever. */
export async function workEnds(): Promise<void> {
  // A screen that is being left begins its last save a moment later.
  await wait(0)
  await Promise.race([Promise.allSettled(running), wait(WORK_LIMIT_MS)])
}
