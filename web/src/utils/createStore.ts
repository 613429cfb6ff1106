import { useSyncExternalStore } from 'react'

export interface Store<Value> {
  get: () => Value
  /** Takes another value, never the same one changed: by that it knows whether there is anything to tell. */
  set: (value: Value) => void
  /** Gives the function that ends it. */
  subscribe: (listener: () => void) => () => void
}

/** State that lies outside the components. They read it by `useStore`, and all other code by `get`. */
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

/** The store's value, or what `select` takes from it: the component is drawn anew when that is another. */
export function useStore<Value, Part = Value>(
  { get, subscribe }: Store<Value>,
  select = (value: Value) => value as unknown as Part,
): Part {
  return useSyncExternalStore(subscribe, () => select(get()))
}
