import { useSyncExternalStore } from 'react'

/** Brings the page to the new build, unless `isWelcome` says by then that somebody is at work in it. */
export type ApplyUpdate = (isWelcome?: () => boolean) => Promise<void>

let pending: ApplyUpdate | null = null
const listeners = new Set<() => void>()

/** A new build that waits for a good moment. It stays until the page reloads on it. */
export function setPendingUpdate(apply: ApplyUpdate): void {
  pending = apply
  for (const listener of listeners) listener()
}

export function subscribePendingUpdate(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const getPendingUpdate = (): ApplyUpdate | null => pending

export function usePendingUpdate(): ApplyUpdate | null {
  return useSyncExternalStore(subscribePendingUpdate, getPendingUpdate)
}
