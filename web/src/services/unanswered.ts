import { useSyncExternalStore } from 'react'

/** Live listeners that the server has left without an answer for too long. What they show may not be all there is. */

const waiting = new Set<object>()
const readers = new Set<() => void>()

export function setUnanswered(listener: object, isUnanswered: boolean): void {
  if (waiting.has(listener) === isUnanswered) return
  if (isUnanswered) waiting.add(listener)
  else waiting.delete(listener)
  for (const reader of readers) reader()
}

function subscribe(reader: () => void): () => void {
  readers.add(reader)
  return () => readers.delete(reader)
}

export const useIsUnanswered = (): boolean => useSyncExternalStore(subscribe, () => waiting.size > 0)
