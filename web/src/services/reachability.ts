import { createStore, useStore } from '../utils/createStore.ts'
import { isOffline } from '../utils/isOffline.ts'

const isUnreachable = createStore(false)

/**
 * While the device is online, the server counts as unreachable only after this long without an answer. Slow connections
 * may need the time.
 */
const TIMEOUT_MS = 10_000
/**
 * How long the server still counts as unreachable after the last waiting listener was stopped. Otherwise, a warning
 * would flicker when the person changes screens.
 */
const LINGER_MS = 6000

const timedOutListeners = new Set<object>()
/** Since when the server has answered no listener. Set once a listener has timed out. */
let unansweredSince: number | undefined
let answeredAt = 0
let updateTimer: ReturnType<typeof setTimeout> | undefined

function updateIn(ms: number): void {
  clearTimeout(updateTimer)
  updateTimer = setTimeout(() => {
    isUnreachable.set(timedOutListeners.size > 0)
    if (timedOutListeners.size === 0) unansweredSince = undefined
  }, ms)
}

/** Listeners that the server has answered before, and that have lost the connection since. */
const disconnectedListeners = new Set<object>()
const reconnectCount = createStore(0)
let reconnectedAt = 0
const SAME_RECONNECTION_MS = 2000

export function setTimedOut(listener: object, waitedMs: number): void {
  timedOutListeners.add(listener)
  unansweredSince ??= Math.max(Date.now() - waitedMs, answeredAt)
  if (isOffline()) isUnreachable.set(true)
  else updateIn(unansweredSince + TIMEOUT_MS - Date.now())
}

export const setDisconnected = (listener: object): void => void disconnectedListeners.add(listener)

export function reportAnswered(listener: object): void {
  const hasWaited = timedOutListeners.delete(listener)
  const isBack = disconnectedListeners.delete(listener)
  // Many listeners notice the same reconnection, which counts once.
  if ((hasWaited || isBack || isUnreachable.get()) && Date.now() - reconnectedAt > SAME_RECONNECTION_MS) {
    reconnectedAt = Date.now()
    reconnectCount.set(reconnectCount.get() + 1)
  }
  answeredAt = Date.now()
  unansweredSince = timedOutListeners.size > 0 ? answeredAt : undefined
  isUnreachable.set(false)
  if (timedOutListeners.size > 0) updateIn(TIMEOUT_MS)
}

export function reportEnded(listener: object): void {
  disconnectedListeners.delete(listener)
  if (timedOutListeners.delete(listener) && timedOutListeners.size === 0) updateIn(LINGER_MS)
}

export const useIsUnreachable = (): boolean => useStore(isUnreachable)

/** Grows whenever the server is reachable again. */
export const useReconnectCount = (): number => useStore(reconnectCount)
