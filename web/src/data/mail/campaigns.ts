import { deleteDoc, doc, getDoc, limit, orderBy, query } from 'firebase/firestore'
import {
  type Campaign,
  cleanCampaignName,
  normalizeCampaign,
  prepareStoredMail,
} from '../../../../shared/mail/campaign.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { changeDocument, createReader, readFromServer } from '../../services/changeDocument.ts'
import { combineListStates } from '../../services/listState.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { requireDelivery, waitForDelivery } from '../../services/waitForDelivery.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
import { createMailRecord, createQueuedMailRecord, mailCollection } from './mailRecords.ts'

const FIRST_PAGE_SIZE = 24
/** More e-mails than a workspace is expected to have. */
const MAX_CAMPAIGNS = 5000

const campaignsOf = (wsId: string) => mailCollection(wsId, 'campaigns')

/** Includes the e-mails of automations. */
export const useLatestCampaigns = (wsId: string | null | undefined, max: number) =>
  useLiveList(
    wsId ? `${wsId}|${max}` : '',
    () => query(campaignsOf(wsId as string), orderBy('updatedAt', 'desc'), limit(max)),
    {
      label: '[campaigns] listener',
      toItem: normalizeCampaign,
      // A single cached e-mail may have been loaded by its own screen, and says nothing about the whole list.
      minCached: Math.min(2, max),
    },
  )

const isNoAutomation = ({ kind }: Campaign) => kind === 'campaign'

/** By default, leaves out the e-mails of automations. */
export function useCampaigns(
  wsId: string | null | undefined,
  filter: (campaign: Campaign) => boolean = isNoAutomation,
) {
  const first = useLatestCampaigns(wsId, FIRST_PAGE_SIZE)
  const hasMore = first.items.length === FIRST_PAGE_SIZE
  const all = useLatestCampaigns(hasMore ? wsId : null, MAX_CAMPAIGNS)
  const items = (hasMore && all.items.length > 0 ? all : first).items.filter(filter)
  const live = combineListStates(first, all)
  return { ...live, items, loading: items.length === 0 && !live.isKnown }
}

export const useCampaign = (wsId: string | null | undefined, campaignId: string) =>
  useLiveDocument(wsId ? recordPath(`workspaces/${wsId}`, 'campaigns', campaignId) : '', {
    label: '[report] listener',
    toItem: (stored) => (stored ? normalizeCampaign(stored, campaignId) : null),
  })

const READER = createReader(normalizeCampaign, 'mail.editor.notFound')

export const readCampaign = (wsId: string, campaignId: string): Promise<Campaign | null> =>
  readFromServer(doc(campaignsOf(wsId), campaignId), READER)

interface NameOption {
  name?: string
}

function buildDraft(value: unknown, name?: string) {
  const { content, mediaIds } = prepareStoredMail(value)
  return { name: cleanCampaignName(name), kind: 'campaign', status: 'draft', content, mediaIds }
}

/** Returns the draft's id. Offline, the draft is queued. */
export const createCampaign = async (wsId: string, value: unknown, { name }: NameOption = {}) =>
  createQueuedMailRecord(campaignsOf(wsId), buildDraft(value, name))

/** Safe to retry with the same `id`. */
export const saveAsNewCampaign = async (
  wsId: string,
  id: string,
  { name, content }: { name: string; content: unknown },
) => requireDelivery(createMailRecord(campaignsOf(wsId), id, buildDraft(content, name)))

/** `change` gets the server's version of the e-mail, and may be called several times. */
export const changeCampaign = (
  wsId: string,
  campaignId: string,
  change: (stored: Campaign) => { name: string; content: unknown },
): Promise<void> =>
  changeDocument(doc(campaignsOf(wsId), campaignId), READER, (stored) => {
    const { name, content: written } = change(stored)
    const { content, mediaIds } = prepareStoredMail(written)
    return { name: cleanCampaignName(name), content, mediaIds }
  })

export const watchCampaign = (
  wsId: string,
  campaignId: string,
  onData: (campaign: Campaign | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) => watchDocument(doc(campaignsOf(wsId), campaignId), READER.toItem, onData, onError)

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
  await waitForDelivery(deleteDoc(doc(campaignsOf(wsId), campaignId)))
}
