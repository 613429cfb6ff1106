/*
 * Gathers what an operator sees about one workspace: owner, usage, members, channels, sender,
 * recent posts and campaigns, reviewed imports and the log. It only reads, taking decoded records
 * where the whole record is needed and raw documents where filtering, sorting or counting is
 * enough. Posts and campaigns are cut to the newest few before they are decoded, so a large
 * workspace doesn't cost a full decode of its history.
 */
import { type AdminWorkspaceDetail, CHANNEL_ALERTS } from '../../../shared/admin/overview.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { formatMonthKey } from '../../../shared/monthKey.ts'
import { normalizePost } from '../../../shared/posts/normalizePost.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import type { CollectionName } from '../../../shared/records.ts'
import { parseDate } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import type { StoredDocument } from '../../documents/document.ts'
import { idInPath } from '../../documents/store.ts'
import { compareTimes, decodeFields } from '../../documents/values.ts'
import { usageOf } from '../../monthlyUsage.ts'
import type { Services } from '../../services.ts'
import { campaignAt } from '../mail/sending/campaignRecord.ts'
import { senderPath } from '../mail/sending/sendingState.ts'
import { findWorkspaceLog } from './adminLog.ts'
import { mailName } from './createTranslator.ts'
import { listConnectedChannels } from './readWorkspaceSnapshot.ts'
import { listReviewedImports } from './reviewedImport.ts'

/**
 * Limits posts, campaigns and imports to 10 each. The log gets twice as many, 20.
 */
const MAX_ENTRIES = 10

export function buildWorkspaceDetail(
  services: Services,
  workspace: string,
  language: MainLanguage,
): AdminWorkspaceDetail {
  const { records, documents, accounts } = services
  const stored = records.get(workspace)
  const { name = '', suspended, ownerUid = '' } = normalizeWorkspace(stored, '')
  const { published, emailsSent } = usageOf(services, workspace)
  // Without a stored sender the result is empty, so `status` is undefined and `email.sender` below
  // is undefined too.
  const { status, handle } = records.readOrEmpty('mailSettings', senderPath(workspace))
  // Filters before it cuts. With 12 sequences newer than 3 campaigns, cutting first would leave 10
  // sequences, and the list of campaigns would be empty.
  const listLatest = (name: CollectionName, isIncluded: (document: StoredDocument) => boolean = () => true) =>
    pickNewest(Array.from(documents.collection(collectionPath(workspace, name))).filter(isIncluded))
  return {
    name,
    suspended: suspended === true,
    ownerEmail: accounts.get(ownerUid)?.email,
    createdAt: parseDate(stored?.createdAt)?.getTime(),
    usage: { published, emailsSent, contacts: countActiveContacts(services, workspace), aiUsd: 0 },
    members: records
      .listIn(workspace, 'members')
      .map(({ id: uid, email, role, support = false }) => ({ uid, email, role, support })),
    channels: listConnectedChannels(services, workspace).map(({ channel, attention }) => ({
      id: channel.id,
      platform: channel.platform,
      name: channel.name ?? '',
      status: channel.status ?? 'active',
      alert: attention ? CHANNEL_ALERTS[attention] : undefined,
    })),
    posts: listLatest('posts')
      .map(({ path, fields }) => normalizePost(decodeFields(fields), idInPath(path)))
      .map(({ id, updatedAt, status: state = 'draft', targets = {}, error }) => ({
        id,
        updatedAt: timestampMs(updatedAt) || undefined,
        status: state,
        platforms: [...new Set(Object.values(targets).map(({ platform }) => platform))],
        error: error || undefined,
      })),
    campaigns: listLatest('campaigns', ({ fields }) => fields.kind?.stringValue !== 'sequence')
      .flatMap(({ path }) => campaignAt(records, path) ?? [])
      .map((campaign) => ({
        id: campaign.id,
        name: mailName(campaign, language),
        status: campaign.status ?? '',
        pauseReason: campaign.status === 'paused' ? campaign.pauseReason : undefined,
        sent: campaign.counts.total,
      })),
    email: { sender: status && { status, handle } },
    imports: listReviewedImports(services, workspace)
      .slice(0, MAX_ENTRIES)
      .map(({ id, list, from, people, decision, decidedBy }) => ({
        id,
        list,
        from,
        people,
        decision,
        decidedBy,
      })),
    log: findWorkspaceLog(services, workspace, language).slice(0, 2 * MAX_ENTRIES),
  }
}

/**
 * Sorts the given array in place, so callers must pass one of their own, as `listLatest` does with
 * its filtered copy. The order follows the time at which the store last wrote the document, not
 * the `updatedAt` field that is shown for posts.
 */
const pickNewest = (found: StoredDocument[]): StoredDocument[] =>
  found.sort((a, b) => compareTimes(b.updateTime, a.updateTime)).slice(0, MAX_ENTRIES)

/**
 * Counts the conversations whose latest inbound message came in the current month. The stored
 * timestamp is text that begins with year and month, so comparing the beginning is enough and no
 * date is parsed. A conversation without `lastInboundAt` doesn't count.
 */
function countActiveContacts({ documents, clock }: Services, workspace: string): number {
  const month = formatMonthKey(clock.now())
  let count = 0
  for (const { fields } of documents.collection(collectionPath(workspace, 'conversations'))) {
    if (fields.lastInboundAt?.timestampValue?.startsWith(month)) count++
  }
  return count
}
