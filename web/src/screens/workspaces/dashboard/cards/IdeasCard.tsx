/*
 * Shows up to five ideas of a workspace as shortened text, with a link to the manager in the
 * header. The rows themselves are not links. Without ideas, `EmptyLine` gets the list's state, so
 * that an error can appear instead of the empty text.
 */
import { Lightbulb } from 'lucide-react'
import { shortText } from '../../../../../../shared/channels/platform.ts'
import { useIdeas } from '../../../../data/manager/ideas.ts'
import { useT } from '../../../../i18n/useT.ts'
import { isWaiting } from '../../../../services/listState.ts'
import { type CardProps, DashboardCard, EmptyLine } from './DashboardCard.tsx'

export function IdeasCard({ wsId }: CardProps) {
  const { t } = useT()
  const live = useIdeas(wsId, 5)
  const ideas = live.items
  return (
    <DashboardCard
      id="ideas"
      icon={<Lightbulb size={18} aria-hidden />}
      wsId={wsId}
      to="manager"
      loading={isWaiting(live)}
    >
      {ideas.length > 0 ? (
        <ul className="bm-dash-ideas">
          {ideas.map(({ id, text }) => (
            <li key={id}>{shortText(text, 100)}</li>
          ))}
        </ul>
      ) : (
        <EmptyLine of={live}>{t('dashboard.ideas.empty')}</EmptyLine>
      )}
    </DashboardCard>
  )
}
