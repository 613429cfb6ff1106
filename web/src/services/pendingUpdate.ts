import { createStore, useStore } from '../utils/createStore.ts'

/** Brings the page to the new build, unless `isWelcome` says by then that somebody is at work in it. */
export type ApplyUpdate = (isWelcome?: () => boolean) => Promise<void>

/** A new build that waits for a good moment. It stays until the page reloads on it. */
const pending = createStore<ApplyUpdate | null>(null)

export const { get: getPendingUpdate, set: setPendingUpdate, subscribe: subscribePendingUpdate } = pending

export const usePendingUpdate = (): ApplyUpdate | null => useStore(pending)
