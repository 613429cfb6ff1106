import { useState } from 'react'

/**
 * React keys for rows without ids, so that a row keeps its state and focus when rows move. A component that reorders
 * the rows must reorder their keys too, with the returned function.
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
