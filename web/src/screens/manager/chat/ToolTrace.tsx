/*
 * Shows how many tools the agent called, on a button that unfolds one row for each call with its
 * outcome and summary. The rows stay rendered while hidden, so that `aria-controls` refers to an
 * existing element.
 */
import { Check, X } from 'lucide-react'
import { useId, useState } from 'react'
import type { ToolCall } from '../../../../../shared/manager/agent.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import './ToolTrace.css'

interface ToolTraceProps {
  calls: ToolCall[]
}

export function ToolTrace({ calls }: ToolTraceProps) {
  const { t } = useT()
  const listId = useId()
  const [isOpen, setIsOpen] = useState(false)
  // Must come after the hooks, which React needs in the same order on each render.
  if (calls.length === 0) return null
  // A summary is shown only if it starts with the tool's name and a colon: for a tool `search`,
  // `search: 3 hits` adds "3 hits" to the row, while `3 hits` alone adds nothing.
  return (
    <div className="bm-trace">
      <button
        type="button"
        className="bm-link"
        aria-expanded={isOpen}
        aria-controls={listId}
        onClick={() => setIsOpen(!isOpen)}
      >
        {t('manager.trace.label', { n: calls.length })}
      </button>
      <ul id={listId} hidden={!isOpen}>
        {calls.map(({ tool, ok, summary }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same tool may be used twice.
          <li key={index}>
            {ok ? (
              <Check size={16} aria-hidden />
            ) : (
              <X size={16} role="img" aria-label={t('status.failed')} />
            )}
            <span>
              {knownText(t, `manager.tool.${tool}`, t('manager.tool.other'))}
              {summary.startsWith(`${tool}:`) && ` ${summary.slice(tool.length + 1).trim()}`}
            </span>
          </li>
        ))}
      </ul>
    </div>
  )
}
