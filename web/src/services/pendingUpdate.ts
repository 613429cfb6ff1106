import { createStore, useStore } from '../utils/createStore.ts'

/** Reloads the page with the new build, unless `canReload` returns false by then. */
export type ApplyUpdate = (canReload?: () => boolean) => Promise<void>

/** A new build that waits until a reload does not interrupt the person. */
const pending = createStore<ApplyUpdate | null>(null)

export const { get: getPendingUpdate, set: setPendingUpdate, subscribe: subscribePendingUpdate } = pending

export const usePendingUpdate = (): ApplyUpdate | null => useStore(pending)
