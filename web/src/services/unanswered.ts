import { useSyncExternalStore } from 'react'
import { isOffline } from './delivered.ts'

/** Live listeners that the server has left without an answer for too long. What they show may not be all there is. */

const waiting = new Set<object>()
const readers = new Set<() => void>()

/** Longer than the next listener waits, so that whoever looks around meanwhile does not see this come and go. */
const LINGER_MS = 6000
let lingering: ReturnType<typeof setTimeout> | undefined

function tell(): void {
  for (const reader of readers) reader()
}

export function setUnanswered(listener: object): void {
  waiting.add(listener)
  tell()
}

export function setAnswered(listener: object): void {
  const hadNews = waiting.delete(listener) || lingering !== undefined
  clearTimeout(lingering)
  lingering = undefined
  if (hadNews) tell()
}

/** The listener ends, which says nothing of the server. */
export function setEnded(listener: object): void {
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

function subscribe(reader: () => void): () => void {
  readers.add(reader)
  return () => readers.delete(reader)
}

export const useIsUnanswered = (): boolean =>
  useSyncExternalStore(subscribe, () => waiting.size > 0 || lingering !== undefined)
