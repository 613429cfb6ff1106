import { useState } from 'react'

/**
 * React keys for rows without ids, so that each row keeps its state when rows move. A component that moves or removes
 * rows must change the keys too, with the returned function.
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
