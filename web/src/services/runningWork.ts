import { wait } from '../utils/wait.ts'

/** Keeps track of running work, such as saves and uploads, so that updates and signing out don't interrupt it. */

const running = new Set<Promise<unknown>>()

/** Runs an action that an update of the app must not interrupt. */
export async function runUninterrupted<Result>(action: () => Result | Promise<Result>): Promise<Result> {
  const work = Promise.resolve(action())
  running.add(work)
  try {
    return await work
  } finally {
    running.delete(work)
  }
}

let isUnloadAllowed = false

export function allowUnload(): void {
  isUnloadAllowed = true
}

function preventUnload(event: Event): void {
  if (!isUnloadAllowed) event.preventDefault()
}

/** While the action runs, the browser asks before the page is left. */
export async function runBlockingUnload<Result>(action: () => Promise<Result>): Promise<Result> {
  const ask = (event: Event) => preventUnload(event)
  window.addEventListener('beforeunload', ask)
  try {
    return await action()
  } finally {
    window.removeEventListener('beforeunload', ask)
  }
}

const wouldBlockUnload = (): boolean => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }))

export const isUpdateBlocked = (): boolean => running.size > 0 || wouldBlockUnload()

const WORK_TIMEOUT_MS = 4000

export async function waitForRunningWork(): Promise<void> {
  // A screen that is being left starts its last save a moment later.
  await wait(0)
  await Promise.race([Promise.allSettled(running), wait(WORK_TIMEOUT_MS)])
}
