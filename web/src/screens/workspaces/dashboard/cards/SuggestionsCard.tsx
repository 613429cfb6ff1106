import { Sparkles } from 'lucide-react'
import { Link, useNavigate } from 'react-router'
import { shortText } from '../../../../../../shared/channels/platform.ts'
import { SuggestionList } from '../../../../components/manager/SuggestionList.tsx'
import { threadPath } from '../../../../data/inbox/threadPath.ts'
import { useT } from '../../../../i18n/useT.ts'
import { combineListStates } from '../../../../services/listState.ts'
import { useIsUnreachable } from '../../../../services/reachability.ts'
import { contactName } from './contactName.ts'
import { type CardProps, DashboardCard, MutedLine } from './DashboardCard.tsx'
import { useIncompletePosts, useOpenConversations } from './recentRecords.ts'

export function SuggestionsCard({ wsId, now }: CardProps) {
  const { t } = useT()
  const navigate = useNavigate()
  const { conversations, ...inbox } = useOpenConversations(wsId)
  const upcoming = useIncompletePosts(wsId, now)
  const { loading, error } = combineListStates(inbox, upcoming)
  const isUnreachable = useIsUnreachable()
  const asking = conversations.find(({ needsHuman }) => needsHuman)
  const [incomplete] = upcoming.incomplete
  return (
    <DashboardCard id="suggestions" icon={<Sparkles size={18} aria-hidden />} wsId={wsId} to="manager">
      <SuggestionList
        wsId={wsId}
        onPick={(prompt) => navigate(`/w/${wsId}/manager`, { state: { prompt } })}
        onError={(error) => console.warn('[dashboard] suggestion', error)}
        fallback={
          <MutedLine>
            {asking ? (
              <Link to={threadPath({ wsId, conversationId: asking.id })}>
                {t('dashboard.attention.human', { name: contactName(t, asking) })}
              </Link>
            ) : incomplete ? (
              <Link to={`/w/${wsId}/compose/${incomplete.post.id}`}>
                {t('dashboard.attention.post', {
                  status: t(`calendar.missing.${incomplete.missing}`),
                  text: shortText(incomplete.post.baseText, 60) || '…',
                })}
              </Link>
            ) : isUnreachable || error ? (
              t(error ? 'error.notLoaded' : 'app.unreachable')
            ) : (
              !loading && t('dashboard.suggestions.empty')
            )}
          </MutedLine>
        }
        errorFallback={<MutedLine>{t('app.unreachable')}</MutedLine>}
      />
    </DashboardCard>
  )
}
