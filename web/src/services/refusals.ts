import { useSyncExternalStore } from 'react'

/** Live listeners that the server has refused, and how each of them asks again. What they would show is missing. */
const refused = new Map<object, () => void>()
const readers = new Set<() => void>()

function tell(): void {
  for (const reader of readers) reader()
}

export function setRefused(listener: object, ask: () => void): void {
  refused.set(listener, ask)
  tell()
}

export function endRefusal(listener: object): void {
  if (refused.delete(listener)) tell()
}

/** Its person may not read the records any more, nor go on seeing them. Any other refusal takes nothing away. */
export const isForbidden = (error: Error): boolean =>
  (error as { code?: string }).code === 'permission-denied'

/** They stay refused until the server answers them. */
export function askRefusedAgain(): void {
  for (const ask of [...refused.values()]) ask()
}

function subscribe(reader: () => void): () => void {
  readers.add(reader)
  return () => readers.delete(reader)
}

export const useIsRefused = (): boolean => useSyncExternalStore(subscribe, () => refused.size > 0)
