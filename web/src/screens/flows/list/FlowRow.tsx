/*
 * Lays out one flow: its state, trigger text, posts and statistics, with action buttons for those
 * who may edit. It fetches nothing itself through a data hook and passes its props down to the
 * parts. The statistics, with their way into the list of failures, are shown to readers too.
 */
import { memo } from 'react'
import type { RecentPost } from '../../../../../shared/flows/recentPost.ts'
import { FlowState } from '../../../components/channels/FlowState.tsx'
import { RefLinkCard } from '../../../components/channels/RefLinkCard.tsx'
import type { Channel } from '../../../data/channels/channels.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { useT } from '../../../i18n/useT.ts'
import { FlowActions } from './FlowActions.tsx'
import { FlowDetails } from './FlowDetails.tsx'
import { FlowPosts } from './FlowPosts.tsx'
import { FlowStats } from './FlowStats.tsx'
import { flowTriggerText } from './flowTrigger.ts'

export interface FlowRowProps {
  wsId: string
  flow: StoredFlow
  /** The account whose chat is opened by the auto-reply's link. */
  linkedChannel: Channel | undefined
  posts: RecentPost[]
  /** How many answers to comments are being retried. */
  retrying: number
  canEdit: boolean
  isSuspended: boolean
  onShowFailures: (flowId: string) => void
}

/**
 * memo compares props by identity, so a row is skipped only if the parent keeps the flow, the
 * posts array and the callback unchanged between renders.
 */
export const FlowRow = memo(function FlowRow({
  wsId,
  flow,
  linkedChannel,
  posts,
  retrying,
  canEdit,
  isSuspended,
  onShowFailures,
}: FlowRowProps) {
  const { t } = useT()
  return (
    <li className="bm-flow">
      <div className="bm-flow-what">
        <FlowState wsId={wsId} flow={flow} canEdit={false} />
        <p className="bm-secondary">{flowTriggerText(flow, t)}</p>
        <FlowPosts flow={flow} posts={posts} />
        <FlowStats flow={flow} retrying={retrying} onShowFailures={() => onShowFailures(flow.id)} />
        {linkedChannel && (
          <FlowDetails label={t('flows.list.linkAndQr')}>
            <RefLinkCard flow={flow} channel={linkedChannel} />
          </FlowDetails>
        )}
      </div>
      {canEdit && <FlowActions wsId={wsId} flow={flow} isSuspended={isSuspended} />}
    </li>
  )
})
