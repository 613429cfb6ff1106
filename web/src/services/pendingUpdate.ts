import { createStore, useStore } from '../utils/createStore.ts'

/**
 * Activates the new build and reloads the page. In a browser, it first waits for running work, and then reloads only if
 * `canReload` returns true.
 */
export type ApplyUpdate = (canReload?: () => boolean) => Promise<void>

/** A new build that waits until a reload does not interrupt the person. */
const pending = createStore<ApplyUpdate | null>(null)

export const { get: getPendingUpdate, set: setPendingUpdate, subscribe: subscribePendingUpdate } = pending

export const usePendingUpdate = (): ApplyUpdate | null => useStore(pending)
