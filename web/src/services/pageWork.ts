import { wait } from '../utils/wait.ts'
import { hasBadNews } from './notices.ts'

/** Keeps the page from unloading too soon: updates and signing out wait for what that would cut off half-way. */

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

/** Listens for `beforeunload` as long as the browser is to ask before the page goes. */
export function askToStay(event: Event): void {
  if (!isLetGo) event.preventDefault()
}

/** Runs something long: the browser asks before the page goes. */
export async function holdingPage<Result>(action: () => Promise<Result>): Promise<Result> {
  const ask = (event: Event) => askToStay(event)
  window.addEventListener('beforeunload', ask)
  try {
    return await action()
  } finally {
    window.removeEventListener('beforeunload', ask)
  }
}

/** Whether the browser would ask before the page goes. */
const wouldAsk = (): boolean => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }))

const isAtWork = () => running.size > 0 || wouldAsk()

/** Whether an update would cut off something that runs, or take away bad news that nobody has read yet. */
export const isPageHeld = (): boolean => isAtWork() || hasBadNews()

const TABS = 'bm-page-work'
const ANSWER_MS = 300

/** Whether something runs here or in another tab: signing out ends the work of all of them. */
export async function isAnyPageAtWork(): Promise<boolean> {
  if (isAtWork()) return true
  if (!('BroadcastChannel' in window)) return false
  const tabs = new BroadcastChannel(TABS)
  const isHeld = new Promise<boolean>((resolve) => {
    tabs.onmessage = ({ data }) => data === 'held' && resolve(true)
  })
  tabs.postMessage('held?')
  try {
    return await Promise.race([isHeld, wait(ANSWER_MS).then(() => false)])
  } finally {
    tabs.close()
  }
}

/** Lets the other tabs know when they ask. */
export function answerOtherTabs(): () => void {
  if (!('BroadcastChannel' in window)) return () => {}
  const tabs = new BroadcastChannel(TABS)
  tabs.onmessage = ({ data }) => {
    if (data === 'held?' && wouldAsk()) tabs.postMessage('held')
  }
  return () => tabs.close()
}

const WORK_LIMIT_MS = 4000

/** Waits for what still runs, though not for ever. */
export async function workEnds(): Promise<void> {
  // A screen that is being left begins its last save a moment later.
  await wait(0)
  await Promise.race([Promise.allSettled(running), wait(WORK_LIMIT_MS)])
}
