import type { LiveList } from './useLiveList.ts'

export type ListState = Omit<LiveList<unknown>, 'items'>

export const combineListStates = (...lists: ListState[]): ListState => ({
  loading: lists.some(({ loading }) => loading),
  error: lists.find(({ error }) => error)?.error ?? null,
})
