import { useSyncExternalStore } from 'react'

export interface Store<Value> {
  get: () => Value
  /** A change needs a new object: setting the same one again does nothing. */
  set: (value: Value) => void
  subscribe: (listener: () => void) => () => void
}

export function createStore<Value>(initial: Value): Store<Value> {
  let value = initial
  const listeners = new Set<() => void>()
  return {
    get: () => value,
    set(next) {
      if (next === value) return
      value = next
      for (const listener of listeners) listener()
    },
    subscribe(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}

/** `select` must not create a new object each time, or React renders in an endless loop. */
export function useStore<Value, Part = Value>(
  { get, subscribe }: Store<Value>,
  select = (value: Value) => value as unknown as Part,
): Part {
  return useSyncExternalStore(subscribe, () => select(get()))
}
