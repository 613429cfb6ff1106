import { createStore, useStore } from '../utils/createStore.ts'

/**
 * Activates the new build and reloads the page. In the native app, this happens at once. A browser first waits a few
 * seconds for running work, and doesn't reload if `canReload` then returns false.
 */
export type ApplyUpdate = (canReload?: () => boolean) => Promise<void>

/** A new build that waits until a reload does not interrupt the person. */
const pending = createStore<ApplyUpdate | null>(null)

export const { get: getPendingUpdate, set: setPendingUpdate, subscribe: subscribePendingUpdate } = pending

export const usePendingUpdate = (): ApplyUpdate | null => useStore(pending)
