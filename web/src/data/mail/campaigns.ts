import {
  deleteDoc,
  doc,
  getDoc,
  getDocFromServer,
  limit,
  orderBy,
  query,
  runTransaction,
  serverTimestamp,
} from 'firebase/firestore'
import {
  type Campaign,
  cleanCampaignName,
  normalizeCampaign,
  prepareStoredMail,
} from '../../../../shared/mail/campaign.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { db } from '../../services/database.ts'
import { delivered, isOffline, reached } from '../../services/delivered.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
import { addMailRecord, mailRecords } from './mailRecords.ts'

const FIRST_SIGHT = 24
/** Nobody has so many. */
const MOST = 5000

const campaignsOf = (wsId: string) => mailRecords(wsId, 'campaigns')

/** The latest changed e-mails of the workspace, also those of its automations. */
export const useLatestCampaigns = (wsId: string | null | undefined, max: number) =>
  useLiveQuery(
    wsId ? `${wsId}|${max}` : '',
    () => query(campaignsOf(wsId as string), orderBy('updatedAt', 'desc'), limit(max)),
    {
      failure: '[campaigns] listener',
      toItem: normalizeCampaign,
      // The device may have a single one, which was opened by its address.
      least: Math.min(2, max),
    },
  )

const isNoAutomation = ({ kind }: Campaign) => kind === 'campaign'

/** Those of automations only where `isWanted` says so. Of many, the first screenful comes before the others. */
export function useCampaigns(
  wsId: string | null | undefined,
  isWanted: (campaign: Campaign) => boolean = isNoAutomation,
) {
  const first = useLatestCampaigns(wsId, FIRST_SIGHT)
  const hasMore = first.items.length === FIRST_SIGHT
  const all = useLatestCampaigns(hasMore ? wsId : null, MOST)
  // What is shown stays also when the rest can't be had.
  const known = hasMore && all.items.length > 0 ? all : first
  const items = known.items.filter(isWanted)
  return {
    ...known,
    error: first.error ?? all.error,
    items,
    loading: known.loading || (hasMore && all.loading && items.length === 0),
  }
}

/** One e-mail, whatever has become of it. Null: there is none. */
export const useCampaign = (wsId: string | null | undefined, campaignId: string) =>
  useLiveDocument(wsId ? `workspaces/${wsId}/campaigns/${campaignId}` : '', {
    failure: '[report] listener',
    toItem: (stored) => (stored ? normalizeCampaign(stored, campaignId) : null),
  })

/** The e-mail as the server itself has it now. */
export async function readCampaign(wsId: string, campaignId: string): Promise<Campaign | null> {
  const stored = await reached(getDocFromServer(doc(campaignsOf(wsId), campaignId)))
  return stored.exists() ? normalizeCampaign(stored.data(), campaignId) : null
}

interface NameOption {
  name?: string
}

/** Begins a draft, and answers with its id. */
export async function createCampaign(
  wsId: string,
  value: unknown,
  { name }: NameOption = {},
): Promise<string> {
  const { content, mediaIds } = prepareStoredMail(value)
  const fields = { name: cleanCampaignName(name), kind: 'campaign', status: 'draft', content, mediaIds }
  return addMailRecord(campaignsOf(wsId), fields)
}

/**
 * Makes a change of the e-mail as the server has it, which needs a connection: a write that waits for one on the device
 * would put an old e-mail in the place of a newer one. Gives the e-mail as it is then, or null where nothing was to change.
 */
export async function changeCampaign(
  wsId: string,
  campaignId: string,
  change: (stored: Campaign) => { name: string; content: unknown } | null,
): Promise<Campaign | null> {
  if (isOffline()) throw Object.assign(new Error('There is no connection.'), { code: 'unavailable' })
  const campaign = doc(campaignsOf(wsId), campaignId)
  const isChanged = await runTransaction(db, async (transaction) => {
    const snapshot = await transaction.get(campaign)
    if (!snapshot.exists()) throw i18nError('mail.editor.notFound', 'Campaign not found')
    const changed = change(normalizeCampaign(snapshot.data(), campaignId))
    if (!changed) return false
    const { content, mediaIds } = prepareStoredMail(changed.content)
    const name = cleanCampaignName(changed.name)
    transaction.update(campaign, { name, content, mediaIds, updatedAt: serverTimestamp() })
    return true
  })
  return isChanged ? normalizeCampaign((await getDocFromServer(campaign)).data(), campaignId) : null
}

/** Follows one e-mail while it is written. Null: there is none. */
export const watchCampaign = (
  wsId: string,
  campaignId: string,
  onData: (campaign: Campaign | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) =>
  watchDocument(
    doc(campaignsOf(wsId), campaignId),
    (snapshot) => (snapshot.exists() ? normalizeCampaign(snapshot.data(), snapshot.id) : null),
    onData,
    onError,
  )

/** Makes a new draft of any e-mail, whatever has become of that one. */
export async function duplicateCampaign(
  wsId: string,
  campaignId: string,
  { name }: NameOption = {},
): Promise<string> {
  const stored = await getDoc(doc(campaignsOf(wsId), campaignId))
  if (!stored.exists()) throw i18nError('mail.editor.notFound', 'Campaign not found')
  const campaign = normalizeCampaign(stored.data(), campaignId)
  return createCampaign(wsId, campaign.content, { name: name ?? campaign.name })
}

export async function deleteCampaign(wsId: string, campaignId: string): Promise<void> {
  await delivered(deleteDoc(doc(campaignsOf(wsId), campaignId)))
}
