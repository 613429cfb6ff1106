import type { LiveQuery } from './useLiveQuery.ts'

/** What is known of a live list, whatever it lists. */
export type Knowledge = Omit<LiveQuery<unknown>, 'items'>

/** What is known of several lists as one. */
export const together = (...lists: Knowledge[]): Knowledge => ({
  loading: lists.some(({ loading }) => loading),
  isKnown: lists.every(({ isKnown }) => isKnown),
  isCurrent: lists.every(({ isCurrent }) => isCurrent),
  error: lists.find(({ error }) => error)?.error ?? null,
  timedOut: lists.some(({ timedOut }) => timedOut),
})

interface Awaited extends Pick<Knowledge, 'loading' | 'timedOut'> {
  error: Error | null | undefined
}

/** The answer may still come within a moment. After that, whoever can do without it goes on. */
export const isPending = ({ loading, timedOut, error }: Awaited): boolean => loading && !timedOut && !error
