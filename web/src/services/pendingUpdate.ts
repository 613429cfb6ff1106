import { createStore, useStore } from '../utils/createStore.ts'

/**
 * Activates the new build and reloads the page. In a browser, `canReload` can prevent the reload at the last moment.
 * Updates in the native shell ignore it.
 */
type ApplyUpdate = (canReload?: () => boolean) => Promise<void>

/** A new build that is activated later, when a reload doesn't interrupt the person. */
const pending = createStore<ApplyUpdate | null>(null)

export const { get: getPendingUpdate, set: setPendingUpdate, subscribe: subscribePendingUpdate } = pending

export const usePendingUpdate = (): ApplyUpdate | null => useStore(pending)
