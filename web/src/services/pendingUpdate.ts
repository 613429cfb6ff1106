import { createStore, useStore } from '../utils/createStore.ts'

/** Activates the new build and reloads the page. */
type ApplyUpdate = () => Promise<void>

/** A new build that is activated when the person opens another screen or presses "Update". */
const pending = createStore<ApplyUpdate | null>(null)

export const { get: getPendingUpdate, set: setPendingUpdate, subscribe: subscribePendingUpdate } = pending

export const usePendingUpdate = (): ApplyUpdate | null => useStore(pending)
