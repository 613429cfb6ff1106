import type { ItemDecision } from '../../../../../shared/manager/weekPlan.ts'
import { useT } from '../../../i18n/useT.ts'

const CHOICES = [
  { choice: 'approved', text: 'plan.approve', chosen: 'bm-btn-primary' },
  { choice: 'skipped', text: 'plan.skip', chosen: 'bm-btn-danger' },
] as const

interface DecisionButtonsProps {
  decision?: ItemDecision
  dayId: string
  onDecide: (decision: ItemDecision) => void
}

export function DecisionButtons({ decision, dayId, onDecide }: DecisionButtonsProps) {
  const { t } = useT()
  return (
    <div className="bm-plan-decide">
      {CHOICES.map(({ choice, text, chosen }) => (
        <button
          key={choice}
          type="button"
          className={`bm-btn ${decision === choice ? chosen : 'bm-btn-secondary'}`}
          aria-pressed={decision === choice}
          aria-describedby={dayId}
          onClick={() => onDecide(choice)}
        >
          {t(text)}
        </button>
      ))}
    </div>
  )
}
