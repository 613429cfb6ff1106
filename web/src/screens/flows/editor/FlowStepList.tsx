import { Check } from 'lucide-react'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'
import { useT } from '../../../i18n/useT.ts'
import './FlowStepList.css'

interface FlowStepListProps {
  sections: readonly FlowSection[]
  current: FlowSection
  /** In a new auto-reply, only sections up to the current one can be opened. */
  isNew: boolean
  onOpen: (section: FlowSection) => void
}

/** The sections of the editor, not the steps that the auto-reply takes. */
export function FlowStepList({ sections, current, isNew, onOpen }: FlowStepListProps) {
  const { t } = useT()
  const currentIndex = sections.indexOf(current)
  return (
    <ol className="bm-flow-path">
      {sections.map((section, index) => {
        const isDone = index < currentIndex
        return (
          <li key={section}>
            <button
              type="button"
              aria-current={section === current ? 'step' : undefined}
              disabled={isNew && index > currentIndex}
              data-done={isDone || undefined}
              onClick={() => onOpen(section)}
            >
              <span className="bm-flow-path-mark" aria-hidden="true">
                {isDone ? <Check size={16} /> : index + 1}
              </span>
              <span className="bm-flow-wide">{t(`flows.step.${section}`)}</span>
            </button>
          </li>
        )
      })}
    </ol>
  )
}
