import type { ReactNode } from 'react'
import type { ManagerSuggestion } from '../../../../shared/manager/agent.ts'
import { useManagerSuggestions } from '../../data/manager/suggestions.ts'

interface SuggestionListProps {
  wsId: string
  onPick: (prompt: string, suggestion: ManagerSuggestion) => unknown
  onError: (error: unknown) => void
  /** Stands there when the agent has nothing to suggest. */
  fallback?: ReactNode
}

/** What the agent would do next. */
export function SuggestionList({ wsId, fallback = null }: SuggestionListProps) {
  const { items, loading } = useManagerSuggestions(wsId)
  if (loading) return null
  return items.length === 0 ? fallback : null
}
