/*
 * Watches a workspace's campaigns and keeps those that have come to a halt. The query narrows them
 * by status on the server, and `isStopped` then checks the details of each record that arrives.
 */
import { limit, query, where } from 'firebase/firestore'
import { WEEK_MS } from '../../../../shared/durations.ts'
import { type Campaign, normalizeCampaign } from '../../../../shared/mail/campaign.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { mailCollection } from './mailRecords.ts'

/** Kept low, because each record contains a whole e-mail. */
const MAX_CAMPAIGNS = 20

const RECENT_MS = 2 * WEEK_MS

function isStopped({ status, pauseReason, finishedAt, send: { waiting } }: Campaign): boolean {
  if (status === 'failed') return timestampMs(finishedAt) > Date.now() - RECENT_MS
  if (status === 'paused') return pauseReason !== 'user'
  // The query leaves only `preparing` and `sending` for this line. A wait that has an `until` time
  // doesn't count as stopped.
  return waiting !== undefined && !waiting.until
}

export function useStoppedCampaigns(wsId: string | null) {
  const live = useLiveList(
    wsId ?? '',
    () => {
      const mayBeStopped = where('status', 'in', ['preparing', 'sending', 'paused', 'failed'])
      return query(mailCollection(wsId as string, 'campaigns'), mayBeStopped, limit(MAX_CAMPAIGNS))
    },
    { label: '[campaigns] stopped listener', toItem: normalizeCampaign },
  )
  return { ...live, items: live.items.filter(isStopped) }
}
