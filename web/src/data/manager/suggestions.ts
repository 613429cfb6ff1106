import { useEffect, useState } from 'react'
import { type ManagerSuggestion, suggestionsOf } from '../../../../shared/manager/agent.ts'
import { serverOperation } from '../../services/serverOperation.ts'

export const SUGGESTIONS_TTL_MS = 300_000

const managerSuggestions = serverOperation('managerSuggestions')

interface FetchedSuggestions {
  at: number
  items: ManagerSuggestion[]
}

/** By workspace id. All suggestion lists on the page share it. */
const suggestionsCache = new Map<string, FetchedSuggestions>()

export function cachedSuggestions(wsId: string): FetchedSuggestions | null {
  const cached = suggestionsCache.get(wsId)
  if (cached && Date.now() - cached.at < SUGGESTIONS_TTL_MS) return cached
  suggestionsCache.delete(wsId)
  return null
}

/** Call this after the agent has changed something, because a suggestion may no longer apply. */
export const dropCachedSuggestions = (wsId: string) => suggestionsCache.delete(wsId)

/** Wraps an operation that may do what a suggestion proposes, and clears the cache after each call. */
export const clearSuggestionsAfter =
  <Argument extends { wsId: string }, Answer>(act: (argument: Argument) => Promise<Answer>) =>
  (argument: Argument): Promise<Answer> =>
    act(argument).finally(() => dropCachedSuggestions(argument.wsId))

interface SuggestionsAnswer {
  wsId: string
  items: ManagerSuggestion[]
  error: Error | null
}

/** Loads the suggestions once. After a failure, loads them again when the device is online again. */
export function useManagerSuggestions(wsId: string) {
  const [answer, setAnswer] = useState<SuggestionsAnswer | null>(null)

  useEffect(() => {
    const left = new AbortController()
    const deliver = (items: ManagerSuggestion[], error: Error | null = null) => {
      if (!left.signal.aborted) setAnswer({ wsId, items, error })
    }
    function ask() {
      managerSuggestions({ wsId }).then(
        ({ suggestions }) => {
          const items = suggestionsOf(suggestions)
          suggestionsCache.set(wsId, { at: Date.now(), items })
          deliver(items)
        },
        (error) => {
          console.warn('[manager] suggestions', error)
          deliver([], error)
          window.addEventListener('online', ask, { once: true, signal: left.signal })
        },
      )
    }
    const cached = cachedSuggestions(wsId)
    if (cached) deliver(cached.items)
    else ask()
    return () => left.abort()
  }, [wsId])

  const current = answer?.wsId === wsId ? answer : null
  // The effect runs only after the first render, which should already show cached suggestions.
  const items = current?.items ?? cachedSuggestions(wsId)?.items
  return { items: items ?? [], loading: !items, error: current?.error ?? null }
}
