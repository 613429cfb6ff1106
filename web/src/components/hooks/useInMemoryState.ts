import { useAuth } from '../../context/AuthContext.tsx'
import { createStore, useStore } from '../../utils/createStore.ts'

const states = createStore<Record<string, object>>({})
const NOTHING = {}

/** State that survives unmounting, until the page is reloaded. Each user has a separate state for each `name`. */
export function useInMemoryState<State extends object>(name: string) {
  const key = `${useAuth().user?.uid}/${name}`
  const latest = () => (states.get()[key] ?? NOTHING) as Partial<State>
  const change = (changes: Partial<State>) =>
    states.set({ ...states.get(), [key]: { ...latest(), ...changes } })

  return { state: useStore(states, latest), latest, change }
}
