import { limit, query, where } from 'firebase/firestore'
import { type Campaign, normalizeCampaign } from '../../../../shared/mail/campaign.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { mailRecords } from './mailRecords.ts'

/** Each record holds a whole e-mail. */
const MOST = 10

/** Neither a member nor the clock lets the rest of it go out. */
function isStopped({ status, pauseReason, send: { waiting } }: Campaign): boolean {
  if (status === 'paused') return pauseReason !== 'user'
  return waiting !== undefined && !waiting.until
}

/** The e-mails that were on their way when something other than a member stopped them. */
export function useStoppedCampaigns(wsId: string | null) {
  const live = useLiveQuery(
    wsId ?? '',
    () => {
      const isOnItsWay = where('status', 'in', ['preparing', 'sending', 'paused'])
      return query(mailRecords(wsId as string, 'campaigns'), isOnItsWay, limit(MOST))
    },
    { failure: '[campaigns] stopped listener', toItem: normalizeCampaign },
  )
  return { ...live, items: live.items.filter(isStopped) }
}
