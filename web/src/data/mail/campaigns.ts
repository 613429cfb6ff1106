/*
 * Lists, watches, creates, saves, copies and deletes the e-mails in a workspace's campaigns
 * collection. What is read passes through `normalizeCampaign`, and the name and content of a draft
 * pass through `buildFields` before they are written. The hooks follow live data, whereas
 * `readCampaign` reads once, for the copy that `duplicateCampaign` makes. Saving needs the
 * campaign as it was last stored, since only the differences from it are written.
 */
import { type DocumentSnapshot, deleteDoc, doc, getDoc, limit, orderBy, query } from 'firebase/firestore'
import {
  type Campaign,
  cleanCampaignName,
  normalizeCampaign,
  prepareStoredMail,
} from '../../../../shared/mail/campaign.ts'
import { findFieldChanges } from '../../../../shared/merging.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { toRecord } from '../../../../shared/stored.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { combineListStates } from '../../services/listState.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { type WatchFlags, watchDocument } from '../../services/watchDocument.ts'
import { writeChanges } from '../../services/writeDocument.ts'
import { createMailRecord, mailCollection } from './mailRecords.ts'
import { readSendPlan, storeSendPlan } from './sendPlan.ts'

const FIRST_PAGE_SIZE = 24
/** More e-mails than a workspace is expected to have. */
const MAX_CAMPAIGNS = 5000

const campaignsOf = (wsId: string) => mailCollection(wsId, 'campaigns')

/** Includes the e-mails of automations. */
export const useLatestCampaigns = (wsId: string | null | undefined, max: number) =>
  useLiveList(
    wsId ? `${wsId}|${max}` : '',
    () => query(campaignsOf(wsId as string), orderBy('updatedAt', 'desc'), limit(max)),
    { label: '[campaigns] listener', toItem: normalizeCampaign },
  )

const isNoAutomation = ({ kind }: Campaign) => kind === 'campaign'

/** By default, leaves out the e-mails of automations. */
export function useCampaigns(
  wsId: string | null | undefined,
  filter: (campaign: Campaign) => boolean = isNoAutomation,
) {
  // A small list comes first, and the large one is asked for only when the small one is full. With
  // 23 e-mails there is no second query; with exactly 24 there is, even if it finds no more.
  const first = useLatestCampaigns(wsId, FIRST_PAGE_SIZE)
  const hasMore = first.items.length === FIRST_PAGE_SIZE
  const all = useLatestCampaigns(hasMore ? wsId : null, MAX_CAMPAIGNS)
  // The first page stays in view until the large list has items. The filter runs after the limit,
  // so e-mails of automations take up places among the first 24.
  const items = (hasMore && all.items.length > 0 ? all : first).items.filter(filter)
  return { items, ...combineListStates(first, all) }
}

export const useCampaign = (wsId: string | null | undefined, campaignId: string) =>
  useLiveDocument(wsId ? recordPath(`workspaces/${wsId}`, 'campaigns', campaignId) : '', {
    label: '[report] listener',
    // A missing record becomes null, not an empty campaign.
    toItem: (stored) => (stored ? normalizeCampaign(stored, campaignId) : null),
  })

const campaignDoc = (wsId: string, campaignId: string) => doc(campaignsOf(wsId), campaignId)

const toCampaign = (snapshot: DocumentSnapshot) =>
  snapshot.exists() ? normalizeCampaign(snapshot.data(), snapshot.id) : null

/** Without a connection, the e-mail comes from the cache. */
const readCampaign = async (wsId: string, campaignId: string): Promise<Campaign | null> =>
  toCampaign(await getDoc(campaignDoc(wsId, campaignId)))

export const watchCampaign = (
  wsId: string,
  campaignId: string,
  onData: (campaign: Campaign | null, flags: WatchFlags) => void,
  onError: (error: Error) => void,
) => watchDocument(campaignDoc(wsId, campaignId), toCampaign, onData, onError)

function buildFields(name: string, mail: unknown) {
  // `mediaIds` comes from the same pass as `content`, so the two must be written from one call to
  // stay in step.
  const { content, mediaIds } = prepareStoredMail(mail)
  return { name: cleanCampaignName(name), content, mediaIds }
}

/** Returns the draft's id. Offline, the draft is queued. */
export const createCampaign = async (wsId: string, content: unknown, { name = '' } = {}): Promise<string> =>
  createMailRecord(campaignsOf(wsId), {
    ...buildFields(name, content),
    kind: 'campaign',
    status: 'draft',
  })

/** Writes what differs from `stored`. Resolves when the server has it. */
export async function saveCampaignContent(
  wsId: string,
  campaignId: string,
  mail: unknown,
  options: { name: string; stored: Campaign | null },
): Promise<void> {
  const { stored } = options
  const { content, ...fields } = buildFields(options.name, mail)
  // With no stored campaign, both are undefined, and name and media are compared with nothing.
  const { name, mediaIds } = stored ?? {}
  // The last argument tells where the compared fields sit: name and media at the top of the
  // record, the rest under `content`.
  await writeChanges(campaignDoc(wsId, campaignId), [
    ...findFieldChanges({ name, mediaIds }, fields, []),
    ...findFieldChanges(toRecord(stored?.content), content, ['content']),
  ])
}

export async function duplicateCampaign(
  wsId: string,
  campaignId: string,
  options: { name?: string } = {},
): Promise<string> {
  const campaign = await readCampaign(wsId, campaignId)
  if (!campaign) throw i18nError('mail.editor.notFound', 'Campaign not found')
  // `options` is spread last, so a name given there wins over the name of the original.
  const id = await createCampaign(wsId, campaign.content, { name: campaign.name, ...options })
  const { segmentId } = readSendPlan(campaign) ?? {}
  // The copy has no `plan` yet, so `{ id }` alone gives the key under which `readSendPlan` will
  // look for it. The group is taken over, but the time is not.
  if (segmentId) storeSendPlan({ id }, { segmentId })
  return id
}

export async function deleteCampaign(wsId: string, campaignId: string): Promise<void> {
  // Nothing is caught here, so any failure of the delivery reaches the caller, whereas
  // `createMailRecord` lets a queued write pass.
  await waitForDelivery(deleteDoc(campaignDoc(wsId, campaignId)))
}
