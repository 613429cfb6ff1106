import type { PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { formatPlanDay } from './formatPlanDay.ts'

interface UnusedTextsProps {
  items: PlanItem[]
  /** Discards the unsaved edits of a closed plan, which can't be saved any more. Missing if there are none. */
  onDiscard?: () => void
}

/**
 * Edited texts of a week's plan that came too late: after their posts had been created, or after the plan had been
 * closed.
 */
export function UnusedTexts({ items, onDiscard }: UnusedTextsProps) {
  const { t } = useT()
  return (
    <section className="bm-card bm-stack">
      <Message tone="warn" reveal>
        {t('plan.tooLate')}
      </Message>
      {items.map((item) => (
        <div key={item.id}>
          <h2>{formatPlanDay(t, item)}</h2>
          <p className="bm-plan-written">{item.text}</p>
        </div>
      ))}
      {onDiscard && (
        <div className="bm-row">
          <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={onDiscard}>
            {t('unsavedChanges.discard')}
          </button>
        </div>
      )}
    </section>
  )
}
