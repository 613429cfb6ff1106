import { createStore, useStore } from '../utils/createStore.ts'

const refused = new Map<object, () => void>()
const isRefused = createStore(false)

export function setRefused(listener: object, retry: () => void): void {
  refused.set(listener, retry)
  isRefused.set(true)
}

export function endRefusal(listener: object): void {
  refused.delete(listener)
  isRefused.set(refused.size > 0)
}

/**
 * Whether the person may not read the records. The screen must then stop showing them. After other errors, they stay.
 */
export const isForbidden = (error: Error): boolean =>
  (error as { code?: string }).code === 'permission-denied'

export function retryRefused(): void {
  for (const retry of [...refused.values()]) retry()
}

export const useIsRefused = (): boolean => useStore(isRefused)
