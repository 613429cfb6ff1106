/*
 * Lets a member approve or skip one item of a plan. Neither button is pressed until a decision is
 * passed in, and a click only reports the choice through onDecide. Pressing the chosen button
 * again reports the same choice, so nothing here leads back to undecided.
 */
import type { ItemDecision } from '../../../../../shared/manager/weekPlan.ts'
import { useT } from '../../../i18n/useT.ts'

/**
 * The chosenClass applies only while its choice is the current decision.
 */
const CHOICES = [
  { choice: 'approved', text: 'plan.approve', chosenClass: 'bm-btn-primary' },
  { choice: 'skipped', text: 'plan.skip', chosenClass: 'bm-btn-danger' },
] as const

interface DecisionButtonsProps {
  decision?: ItemDecision
  headingId: string
  onDecide: (decision: ItemDecision) => void
}

export function DecisionButtons({ decision, headingId, onDecide }: DecisionButtonsProps) {
  const { t } = useT()
  return (
    <div className="bm-plan-decide">
      {CHOICES.map(({ choice, text, chosenClass }) => (
        <button
          key={choice}
          type="button"
          className={`bm-btn ${decision === choice ? chosenClass : 'bm-btn-secondary'}`}
          aria-pressed={decision === choice}
          aria-describedby={headingId}
          onClick={() => onDecide(choice)}
        >
          {t(text)}
        </button>
      ))}
    </div>
  )
}
