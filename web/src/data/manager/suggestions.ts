/*
 * Loads the manager's suggestions for a workspace and keeps them in memory for five minutes,
 * shared by all components that use the hook. The hook shows cached suggestions at once and asks
 * the server only if there are none. Operations wrapped in `clearSuggestionsAfter` drop the cached
 * entry when they end, even if they fail.
 */
import { useEffect, useState } from 'react'
import { type ManagerSuggestion, parseSuggestions } from '../../../../shared/manager/agent.ts'
import { serverOperation } from '../../services/serverOperation.ts'

export const SUGGESTIONS_TTL_MS = 300_000

const managerSuggestions = serverOperation('managerSuggestions')

interface FetchedSuggestions {
  fetchedAt: number
  items: ManagerSuggestion[]
}

const suggestionsCache = new Map<string, FetchedSuggestions>()

/**
 * Also deletes an entry that has expired, so the map holds no outdated items after a lookup.
 */
export function cachedSuggestions(wsId: string): FetchedSuggestions | null {
  const cached = suggestionsCache.get(wsId)
  if (cached && Date.now() - cached.fetchedAt < SUGGESTIONS_TTL_MS) return cached
  suggestionsCache.delete(wsId)
  return null
}

export const dropCachedSuggestions = (wsId: string) => suggestionsCache.delete(wsId)

/** Wraps an operation that may make the cached suggestions outdated. */
export const clearSuggestionsAfter =
  <Argument extends { wsId: string }, Answer>(operation: (argument: Argument) => Promise<Answer>) =>
  (argument: Argument): Promise<Answer> =>
    operation(argument).finally(() => dropCachedSuggestions(argument.wsId))

interface LoadedSuggestions {
  wsId: string
  items: ManagerSuggestion[]
  error: Error | null
}

export function useManagerSuggestions(wsId: string) {
  const [loaded, setLoaded] = useState<LoadedSuggestions | null>(null)

  useEffect(() => {
    // One controller ends both the late answers and the wait for a connection once the workspace
    // changes or the component unmounts.
    const controller = new AbortController()
    const show = (items: ManagerSuggestion[], error: Error | null = null) => {
      if (!controller.signal.aborted) setLoaded({ wsId, items, error })
    }
    function load() {
      managerSuggestions({ wsId }).then(
        ({ suggestions }) => {
          const items = parseSuggestions(suggestions)
          // Cached even if the component is gone by now, so that the next one can use the answer.
          suggestionsCache.set(wsId, { fetchedAt: Date.now(), items })
          show(items)
        },
        (error) => {
          console.warn('[manager] suggestions', error)
          show([], error)
          // Tries again when the device is back online. Each failure registers one new attempt.
          window.addEventListener('online', load, { once: true, signal: controller.signal })
        },
      )
    }
    const cached = cachedSuggestions(wsId)
    if (cached) show(cached.items)
    else load()
    return () => controller.abort()
  }, [wsId])

  // Right after a change of workspace, the state still holds the items of the previous one.
  const current = loaded?.wsId === wsId ? loaded : null
  // The effect runs only after the first render, which should already show cached suggestions.
  const items = current?.items ?? cachedSuggestions(wsId)?.items
  return { items: items ?? [], loading: !items, error: current?.error ?? null }
}
