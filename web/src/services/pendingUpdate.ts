import { createStore, useStore } from '../utils/createStore.ts'

/**
 * Activates the new build and reloads the page. In a browser, `canReload` can prevent the reload at the last moment.
 */
export type ApplyUpdate = (canReload?: () => boolean) => Promise<void>

/** A new build that waits until a reload does not interrupt the person. */
const pending = createStore<ApplyUpdate | null>(null)

export const { get: getPendingUpdate, set: setPendingUpdate, subscribe: subscribePendingUpdate } = pending

export const usePendingUpdate = (): ApplyUpdate | null => useStore(pending)
