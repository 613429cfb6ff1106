/*
 * Renders translated messages as a numbered list. Every step gets the same `variables`, and no
 * message key may occur twice, because it also identifies the list item.
 */
import type { MessageKey, Variables } from '../../i18n/messages.ts'
import { useT } from '../../i18n/useT.ts'
import './StepList.css'

interface StepListProps {
  keys: readonly MessageKey[]
  variables?: Variables
}

export function StepList({ keys, variables }: StepListProps) {
  const { t } = useT()
  return (
    <ol className="bm-steps">
      {keys.map((key) => (
        <li key={key}>{t(key, variables)}</li>
      ))}
    </ol>
  )
}
