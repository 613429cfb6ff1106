/*
 * Lists the flows as memoized rows and gathers what they need from elsewhere: recent posts, the
 * channel behind a link and the number of retries. Posts and failures are fetched once for the
 * whole workspace and then handed out per row. Props that don't concern a row are kept stable, so
 * that FlowRow can skip rendering.
 */
import { useDeferredValue, useMemo } from 'react'
import type { FlowTrigger } from '../../../../../shared/flows/flow.ts'
import type { RecentPost } from '../../../../../shared/flows/recentPost.ts'
import type { Channel } from '../../../data/channels/channels.ts'
import { useCommentFailures } from '../../../data/flows/commentFailures.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { FlowRow, type FlowRowProps } from './FlowRow.tsx'
import { useRecentPostsForFlows } from './useRecentPostsForFlows.ts'
import './FlowList.css'

interface FlowListProps extends Pick<FlowRowProps, 'wsId' | 'canEdit' | 'isSuspended' | 'onShowFailures'> {
  flows: StoredFlow[]
  channels: Channel[]
}

/** How many rows are rendered immediately. The others follow a moment later. */
const FIRST_ROWS = 15

/**
 * One shared array, because a new [] on each render would count as a changed prop and defeat the
 * memo of FlowRow.
 */
const NONE: RecentPost[] = []

export function FlowList({ flows, channels, ...common }: FlowListProps) {
  // With 40 flows the first render lists 15 and a background render then lists all 40. Later
  // changes are deferred too, so listed can briefly lag behind flows.
  const listed = useDeferredValue(flows, flows.slice(0, FIRST_ROWS))
  const posts = useRecentPostsForFlows(common.wsId, flows)
  const retrying = useRetryingCounts(common.wsId)
  return (
    <ul className="bm-card bm-flows">
      {listed.map((flow) => (
        <FlowRow
          key={flow.id}
          flow={flow}
          linkedChannel={findLinkedChannel(flow.trigger, channels)}
          posts={Array.isArray(flow.trigger.postIds) ? posts : NONE}
          retrying={retrying[flow.id] ?? 0}
          {...common}
        />
      ))}
    </ul>
  )
}

/**
 * Only the first channel id matters for a link. The result is undefined for other triggers and for
 * a channel that isn't in the list.
 */
const findLinkedChannel = ({ type, channelIds }: FlowTrigger, channels: Channel[]) =>
  type === 'ref_link' ? channels.find(({ id }) => id === channelIds[0]) : undefined

/**
 * Called without a flow id, the hook covers the workspace. Items of flows a, a and b give { a: 2,
 * b: 1 }, and flows without items have no key, hence the fallback to 0 in the list.
 */
function useRetryingCounts(wsId: string): Record<string, number> {
  const { items } = useCommentFailures(wsId)
  return useMemo(() => {
    const counts: Record<string, number> = {}
    for (const { flowId = '' } of items) counts[flowId] = (counts[flowId] ?? 0) + 1
    return counts
  }, [items])
}
