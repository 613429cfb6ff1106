import type { LiveList } from './useLiveList.ts'

export type ListState = Omit<LiveList<unknown>, 'items'>

/** True if there is nothing to show yet. Cached items are shown before the server has answered. */
export const isWaiting = ({ items, loading }: Pick<LiveList<unknown>, 'items' | 'loading'>): boolean =>
  loading && items.length === 0

export const combineListStates = (...lists: ListState[]): ListState => ({
  loading: lists.some(({ loading }) => loading),
  error: lists.find(({ error }) => error)?.error ?? null,
})
