import { createStore, useStore } from '../utils/createStore.ts'
import { isOffline } from '../utils/isOffline.ts'

/**
 * Offline or as good as that: the server answers nobody, and live listeners wait for it. What they show may not be all
 * there is.
 */
const isUnreachable = createStore(false)

/** A slow line may take so long for an answer. */
const PATIENCE_MS = 10_000
/** Longer than the next listener waits, so that whoever looks around meanwhile does not see this come and go. */
const LINGER_MS = 6000

/** Those that have waited longer than their grace. */
const waiting = new Set<object>()
/** Since when the server has answered nobody, though somebody has asked. */
let unansweredSince: number | undefined
let answeredAt = 0
let telling: ReturnType<typeof setTimeout> | undefined

function tellIn(ms: number): void {
  clearTimeout(telling)
  telling = setTimeout(() => {
    isUnreachable.set(waiting.size > 0)
    if (waiting.size === 0) unansweredSince = undefined
  }, ms)
}

/** Those that the server has answered before, and from which the connection has gone since. */
const silent = new Set<object>()
/** How often the server has come back to one of them all. */
const returns = createStore(0)
let backAt = 0
const SAME_RETURN_MS = 2000

/** The listener has had no answer for `waitedMs`. */
export function setTimedOut(listener: object, waitedMs: number): void {
  waiting.add(listener)
  unansweredSince ??= Math.max(Date.now() - waitedMs, answeredAt)
  if (isOffline()) isUnreachable.set(true)
  else tellIn(unansweredSince + PATIENCE_MS - Date.now())
}

/** The listener has nothing but what the device knows. */
export const setSilent = (listener: object): void => void silent.add(listener)

export function setAnswered(listener: object): void {
  const hasWaited = waiting.delete(listener)
  const isBack = silent.delete(listener)
  // Many listeners hear of the same return.
  if ((hasWaited || isBack || isUnreachable.get()) && Date.now() - backAt > SAME_RETURN_MS) {
    backAt = Date.now()
    returns.set(returns.get() + 1)
  }
  answeredAt = Date.now()
  unansweredSince = waiting.size > 0 ? answeredAt : undefined
  isUnreachable.set(false)
  if (waiting.size > 0) tellIn(PATIENCE_MS)
}

/** The listener ends, which says nothing of the server. */
export function setEnded(listener: object): void {
  silent.delete(listener)
  if (waiting.delete(listener) && waiting.size === 0) tellIn(LINGER_MS)
}

export const useIsUnreachable = (): boolean => useStore(isUnreachable)

/**
 * Changes whenever the server answers somebody again whom it has left alone, also where the browser has seen no gap.
 */
export const useReturns = (): number => useStore(returns)
