import { useSyncExternalStore } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'

const states = new Map<string, object>()
const listeners = new Set<() => void>()
const NOTHING = {}

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/**
 * What somebody is at, under a name. It outlives the screen, though not the page: what takes long lets people look at
 * something else, and they find it again as it is by then.
 */
export function useOutlasting<State extends object>(name: string) {
  const key = `${useAuth().user?.uid}/${name}`
  const latest = () => (states.get(key) ?? NOTHING) as Partial<State>

  function change(news: Partial<State>) {
    states.set(key, { ...latest(), ...news })
    for (const listener of listeners) listener()
  }

  return { state: useSyncExternalStore(subscribe, latest), latest, change }
}
