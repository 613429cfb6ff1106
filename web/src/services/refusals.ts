import { createStore, useStore } from '../utils/createStore.ts'

/** Live listeners that the server has refused, and how each of them asks again. What they would show is missing. */
const refused = new Map<object, () => void>()
const isRefused = createStore(false)

export function setRefused(listener: object, ask: () => void): void {
  refused.set(listener, ask)
  isRefused.set(true)
}

export function endRefusal(listener: object): void {
  refused.delete(listener)
  isRefused.set(refused.size > 0)
}

/** Its person may not read the records any more, nor go on seeing them. Any other refusal takes nothing away. */
export const isForbidden = (error: Error): boolean =>
  (error as { code?: string }).code === 'permission-denied'

/** They stay refused until the server answers them. */
export function askRefusedAgain(): void {
  for (const ask of [...refused.values()]) ask()
}

export const useIsRefused = (): boolean => useStore(isRefused)
