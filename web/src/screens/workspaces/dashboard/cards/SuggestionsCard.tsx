/*
 * Shows suggestions for the manager. Picking one opens the manager screen with the prompt in the
 * navigation state, so it doesn't appear in the URL. Errors are logged to the console, and the
 * list has separate fallback texts for no suggestions and for an error.
 */
import { Sparkles } from 'lucide-react'
import { useNavigate } from 'react-router'
import { SuggestionList } from '../../../../components/manager/SuggestionList.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { type CardProps, DashboardCard, MutedLine } from './DashboardCard.tsx'

export function SuggestionsCard({ wsId }: CardProps) {
  const { t } = useT()
  const navigate = useNavigate()
  return (
    <DashboardCard id="suggestions" icon={<Sparkles size={18} aria-hidden />} wsId={wsId} to="manager">
      <SuggestionList
        wsId={wsId}
        onPick={(prompt) => navigate(`/w/${wsId}/manager`, { state: { prompt } })}
        onError={(error) => console.warn('[dashboard] suggestion', error)}
        fallback={<MutedLine>{t('dashboard.suggestions.empty')}</MutedLine>}
        errorFallback={<MutedLine>{t('app.unreachable')}</MutedLine>}
      />
    </DashboardCard>
  )
}
