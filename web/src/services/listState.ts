import type { LiveList } from './useLiveList.ts'

export type ListState = Omit<LiveList<unknown>, 'items'>

export const combineListStates = (...lists: ListState[]): ListState => ({
  loading: lists.some(({ loading }) => loading),
  isKnown: lists.every(({ isKnown }) => isKnown),
  isCurrent: lists.every(({ isCurrent }) => isCurrent),
  error: lists.find(({ error }) => error)?.error ?? null,
  timedOut: lists.some(({ timedOut }) => timedOut),
})

interface LoadingState extends Pick<ListState, 'loading' | 'timedOut'> {
  error: Error | null | undefined
}

/** Whether the data may still arrive soon. */
export const isPending = ({ loading, timedOut, error }: LoadingState): boolean =>
  loading && !timedOut && !error
