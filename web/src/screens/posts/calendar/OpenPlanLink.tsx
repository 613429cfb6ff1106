/*
 * Renders a small button-like link to the page of one plan, with both ids put into the path as
 * they are.
 */
import { ArrowRight } from 'lucide-react'
import { Link } from 'react-router'
import { useT } from '../../../i18n/useT.ts'

export function OpenPlanLink({ wsId, planId }: { wsId: string; planId: string }) {
  const { t } = useT()
  return (
    <p>
      <Link className="bm-btn bm-btn-secondary bm-btn-small" to={`/w/${wsId}/plans/${planId}`}>
        {t('plan.goOn')}
        <ArrowRight size={16} aria-hidden />
      </Link>
    </p>
  )
}
