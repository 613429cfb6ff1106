/*
 * Shows the agent's suggestions as a list of buttons. Pressing one passes its translated prompt
 * and the suggestion itself to `onPick`. The title, body and prompt all come from `translatePart`,
 * which looks for a text by the suggestion's kind and falls back on the one that the suggestion
 * brings along.
 */
import type { ReactNode } from 'react'
import type { ManagerSuggestion } from '../../../../shared/manager/agent.ts'
import { useManagerSuggestions } from '../../data/manager/suggestions.ts'
import { knownText } from '../../i18n/knownText.ts'
import { type T, useT } from '../../i18n/useT.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import './SuggestionList.css'

interface SuggestionListProps {
  wsId: string
  onPick: (prompt: string, suggestion: ManagerSuggestion) => unknown
  onError: (error: unknown) => void
  fallback?: ReactNode
  errorFallback?: ReactNode
}

export function SuggestionList({
  wsId,
  onPick,
  onError,
  fallback = null,
  errorFallback = fallback,
}: SuggestionListProps) {
  const { t } = useT()
  const { items, loading, error } = useManagerSuggestions(wsId)
  if (loading) return null
  // The error counts only if there is nothing to list. Items that are present are shown despite
  // it.
  if (items.length === 0) return error ? errorFallback : fallback
  return (
    <ul className="bm-suggestions">
      {items.map((suggestion) => (
        <li key={suggestion.id}>
          <BusyButton
            className="bm-suggestion"
            onClick={() => onPick(translatePart(t, suggestion, 'prompt'), suggestion)}
            onError={onError}
          >
            <strong>{translatePart(t, suggestion, 'title')}</strong>
            <span>{translatePart(t, suggestion, 'body')}</span>
          </BusyButton>
        </li>
      ))}
    </ul>
  )
}

function translatePart(t: T, suggestion: ManagerSuggestion, part: 'title' | 'body' | 'prompt'): string {
  const { kind, params } = suggestion
  const key = `manager.suggest.${kind}.${part}`
  // For the title of the kind "failed", the key is `manager.suggest.failed.title`. If a parameter
  // is 1, as in `{ n: 1 }`, `manager.suggest.failed.title1` is looked up next, and this text is
  // the fallback for kinds without a singular form.
  const text = knownText(t, key, suggestion[part] ?? '', params)
  // Some texts have a singular form, whose key ends with "1".
  return Object.values(params).includes(1) ? knownText(t, `${key}1`, text, params) : text
}
