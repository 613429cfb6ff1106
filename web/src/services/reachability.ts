import { createStore, useStore } from '../utils/createStore.ts'
import { isOffline } from '../utils/isOffline.ts'

/**
 * Offline or as good as that: live listeners that the server has left without an answer for too long. What they show
 * may not be all there is.
 */

const waiting = new Set<object>()
const isUnreachable = createStore(false)

/** Those that the server has answered before, and from which the connection has gone since. */
const silent = new Set<object>()
/** How often the server has come back to one of them all. */
const returns = createStore(0)
let backAt = 0
const SAME_RETURN_MS = 2000

/** Longer than the next listener waits, so that whoever looks around meanwhile does not see this come and go. */
const LINGER_MS = 6000
let lingering: ReturnType<typeof setTimeout> | undefined

const tell = () => isUnreachable.set(waiting.size > 0 || lingering !== undefined)

export function setTimedOut(listener: object): void {
  waiting.add(listener)
  tell()
}

/** The listener has nothing but what the device knows. */
export const setSilent = (listener: object): void => void silent.add(listener)

export function setAnswered(listener: object): void {
  const isBack = silent.delete(listener)
  const hadNews = waiting.delete(listener) || lingering !== undefined || isBack
  // Many listeners hear of the same return.
  if (hadNews && Date.now() - backAt > SAME_RETURN_MS) {
    backAt = Date.now()
    returns.set(returns.get() + 1)
  }
  clearTimeout(lingering)
  lingering = undefined
  if (hadNews) tell()
}

/** The listener ends, which says nothing of the server. */
export function setEnded(listener: object): void {
  silent.delete(listener)
  if (waiting.delete(listener)) linger()
}

function linger(): void {
  clearTimeout(lingering)
  lingering = setTimeout(() => {
    lingering = undefined
    if (isOffline()) linger()
    else tell()
  }, LINGER_MS)
}

export const useIsUnreachable = (): boolean => useStore(isUnreachable)

/**
 * Changes whenever the server answers somebody again whom it has left alone, also where the browser has seen no gap.
 */
export const useReturns = (): number => useStore(returns)
