import type { PlanItem } from '../../../../../shared/manager/weekPlan.ts'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { planDay } from './planDay.ts'

interface UnusedTextsProps {
  items: PlanItem[]
  onClose: () => void
}

/** What somebody wrote while a colleague closed the plan, to be copied from. */
export function UnusedTexts({ items, onClose }: UnusedTextsProps) {
  const { t } = useT()
  return (
    <section className="bm-card bm-stack">
      <Message tone="warn" reveal>
        {t('plan.closedMeanwhile')}
      </Message>
      {items.map((item) => (
        <div key={item.id}>
          <h2>{planDay(t, item)}</h2>
          <p className="bm-plan-written">{item.text}</p>
        </div>
      ))}
      <button type="button" className="bm-btn bm-btn-secondary" onClick={onClose}>
        {t('common.close')}
      </button>
    </section>
  )
}
