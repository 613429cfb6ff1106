import { useSyncExternalStore } from 'react'

type Apply = () => unknown

let pending: Apply | null = null
const listeners = new Set<() => void>()

/** A new build that waits for a good moment. It stays until the page reloads on it. */
export function setPendingUpdate(apply: Apply): void {
  pending = apply
  for (const listener of listeners) listener()
}

export function subscribePendingUpdate(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const getPendingUpdate = (): Apply | null => pending

export function usePendingUpdate(): Apply | null {
  return useSyncExternalStore(subscribePendingUpdate, getPendingUpdate)
}
