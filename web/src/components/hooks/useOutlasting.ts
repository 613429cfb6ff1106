import { useAuth } from '../../context/AuthContext.tsx'
import { createStore, useStore } from '../../utils/createStore.ts'

const states = createStore<Record<string, object>>({})
const NOTHING = {}

/**
 * State that survives unmounting: what somebody is at, under a name. It outlives the screen, though not the page: what
 * takes long lets people look at something else, and they find it again as it is by then.
 */
export function useOutlasting<State extends object>(name: string) {
  const key = `${useAuth().user?.uid}/${name}`
  const latest = () => (states.get()[key] ?? NOTHING) as Partial<State>
  const change = (news: Partial<State>) => states.set({ ...states.get(), [key]: { ...latest(), ...news } })

  return { state: useStore(states, latest), latest, change }
}
