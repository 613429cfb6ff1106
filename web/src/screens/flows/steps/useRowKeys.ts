import { useState } from 'react'

/**
 * Keys for rows that have no id, so that what somebody is doing in a row stays with it when rows move. Whoever
 * changes the order of the rows changes that of their keys.
 */
export function useRowKeys(count: number) {
  const [{ keys, next }, setState] = useState({ keys: [] as number[], next: 0 })
  if (keys.length !== count) {
    const added = Array.from({ length: Math.max(0, count - keys.length) }, (_, index) => next + index)
    setState({ keys: [...keys.slice(0, count), ...added], next: next + added.length })
  }
  const reorder = (change: (keys: number[]) => number[]) =>
    setState((state) => ({ ...state, keys: change(state.keys) }))
  return [keys, reorder] as const
}
