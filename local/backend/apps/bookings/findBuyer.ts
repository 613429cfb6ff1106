import { campaignSalesKey, pageSalesKey, parseSalesKey } from '../../../../shared/apps/salesStat.ts'
import { DAY_MS } from '../../../../shared/durations.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { incrementRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { buildStatsChangeWrites } from '../../flows/flowRecords.ts'
import { findLink } from '../../flows/shortLinks.ts'
import { addressConsentPath, findContactsByAddress } from '../../inbox/addressConsent.ts'

export interface BuyerIdentity {
  /**
   * The code in the link that led to the booking or purchase: `c_<id>` for an e-mail, `p_<id>` for a page, or the code
   * of an auto-reply's short link.
   */
  linkCode?: string
  email?: string
}

interface Source {
  flowId?: string
  campaignId?: string
  pageId?: string
}

interface Buyer extends Source {
  contact?: Conversation
}

/** Finds who made a booking or purchase, and which auto-reply, e-mail or page led to it. */
export function findBuyer(
  services: RecordServices,
  workspace: string,
  { linkCode = '', email = '' }: BuyerIdentity,
): Buyer {
  const [collection, id = ''] = parseSalesKey(linkCode) ?? []
  if (collection && services.records.has(recordPath(workspace, collection, id))) {
    const contact = findContactByEmail(services, workspace, email)
    return { contact, ...(collection === 'pages' ? { pageId: id } : { campaignId: id }) }
  }
  const link = findWorkspaceLink(services, workspace, linkCode)
  const contact =
    services.records.readIn(workspace, 'conversations', link?.conversationId) ??
    findContactByEmail(services, workspace, email)
  return { contact, flowId: link?.flowId ?? (contact && findLastVisit(services, workspace, contact)?.flowId) }
}

export function buildSourceStatsWrites(
  services: RecordServices,
  workspace: string,
  { flowId, campaignId, pageId }: Source,
  changes: readonly { path: string[]; by: number }[],
): Write[] {
  const key = campaignId ? campaignSalesKey(campaignId) : pageId && pageSalesKey(pageId)
  return key
    ? [incrementRecord(recordPath(workspace, 'salesStats', key), changes)]
    : buildStatsChangeWrites(services, workspace, flowId, changes)
}

function findWorkspaceLink(services: RecordServices, workspace: string, code: string) {
  const link = findLink(services, code)
  return link?.workspace === workspace ? link : undefined
}

/**
 * If several contacts have this address, returns the one who last opened an auto-reply link. If none has in the last 30
 * days, returns the one who wrote last.
 */
function findContactByEmail(
  services: RecordServices,
  workspace: string,
  email: string,
): Conversation | undefined {
  const getLastVisitTime = (contact: Conversation) => findLastVisit(services, workspace, contact)?.at ?? 0
  return findContactsByAddress(services, addressConsentPath(workspace, email)).sort(
    (a, b) =>
      getLastVisitTime(b) - getLastVisitTime(a) ||
      timestampMs(b.lastInboundAt) - timestampMs(a.lastInboundAt),
  )[0]
}

const MONTH_MS = 30 * DAY_MS

/** The auto-reply link that the contact opened last, if that was within the last 30 days. */
const findLastVisit = (services: RecordServices, workspace: string, { clicks }: Conversation) =>
  Object.entries(clicks)
    .map(([code, at]) => ({
      at: timestampMs(at),
      flowId: findWorkspaceLink(services, workspace, code)?.flowId,
    }))
    .filter(({ at, flowId }) => flowId && at > services.clock.now() - MONTH_MS)
    .sort((a, b) => b.at - a.at)[0]
