/*
 * Lets operators watch over the published pages of all workspaces. The list joins the live pages
 * with visitors' reports and with workspaces that had several pages taken down. Decisions name a
 * page by its key and may carry `at`, the time of the takedown that the operator saw, so that an
 * outdated screen can't decide about a newer takedown. Taking down and putting back are done by
 * `takeDownPage` and `putPageBack`; the code here decides whether they may run.
 */
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import type {
  FlaggedWorkspace,
  PageReport,
  PublishedPageListing,
} from '../../../shared/admin/pageModeration.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import { REPORT_REASONS } from '../../../shared/pages/takedown.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { parseDate, parseOption, parseTextOrEmpty } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { patchFields } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Services } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { type Call, type OperationsOf, refuseWith, requireOperator } from '../call.ts'
import { pageKeyOf, pageRecordPath } from '../pages/livePage.ts'
import { buildPageUrl } from '../pages/pageAddresses.ts'
import { takeDownPage } from '../pages/takeDownPage.ts'
import { findPublishedPageByKey } from '../pages/visitors/findPublishedPage.ts'
import { listAllReports, reportPath } from '../pages/visitors/reports.ts'
import { findActionsOfKind } from './adminLog.ts'
import { putPageBack } from './putPageBack.ts'
import { listWorkspaceIds } from './readWorkspaceSnapshot.ts'
import { REFUSALS } from './refusals.ts'

/**
 * Both the default and the upper bound: a client can ask for fewer pages, not for more.
 */
const MAX_PAGES = 300

const byNewest = (a: PublishedPageListing, b: PublishedPageListing) =>
  (b.publishedAt ?? 0) - (a.publishedAt ?? 0)

export const pageModeration = {
  adminListPages(call) {
    requireOperator(call)
    const limit = Math.min(call.argument.limit ?? MAX_PAGES, MAX_PAGES)
    const items = listWorkspaceIds(call).flatMap((wsId) => listPublishedPages(call, wsId))
    const reports = listReports(call)
    // If there are more pages than the limit, those taken down or reported are chosen first.
    const reported = new Set(listAllReports(call.records).map((report) => report.key))
    const needsAttention = ({ takenDown, key }: PublishedPageListing) => takenDown || reported.has(key)
    // The second sort is stable, so pages stay newest first within each half. With a limit of 2
    // and pages published at 3, 2 and 1, of which the last is reported, the order becomes 1, 3, 2.
    // The pages 1 and 3 are chosen, and returned as 3, 1. A negative limit gives no pages.
    const chosen = items
      .sort(byNewest)
      .sort((a, b) => Number(needsAttention(b)) - Number(needsAttention(a)))
      .slice(0, Math.max(0, limit))
    return {
      items: chosen.sort(byNewest),
      reports,
      flagged: listFlaggedWorkspaces(call),
    }
  },

  // Handles both directions by `down`. Putting back a page that is already online does nothing and
  // succeeds, so a retry does no harm.
  async adminTakeDownPage(call) {
    const { uid } = requireOperator(call)
    const { workspace, pageId } = requirePage(call)
    const page = call.records.readIn(workspace, 'pages', pageId) ?? refuseWith(call, REFUSALS, 'pageGone')
    const { reason, code, down: isDown, at } = call.argument
    // If the operator saw a takedown from 1000 and the page was put back and taken down again at
    // 5000, the call is refused. Without `at`, or if the page is online, there is nothing to
    // compare.
    if (at !== undefined && page.takenDown && timestampMs(page.takenDownAt) !== at)
      refuseWith(call, REFUSALS, 'decided')
    if (isDown && page.takenDown) {
      // The same decision by the same operator is a retry after a lost response, and succeeds. Any other is refused,
      // because the owners have already been told the first reason.
      const isSame =
        page.takenDownBy === uid && page.takenDownCode === code && page.takenDownReason === reason
      if (!isSame) refuseWith(call, REFUSALS, 'decided')
    } else if (isDown) takeDownPage(call, workspace, pageId, { code, by: uid, reason })
    else if (page.takenDown) await putPageBack(call, workspace, pageId, uid)
  },

  /**
   * For pages that the nightly link check took down. Keeps the page offline and removes it from the operators' to-do
   * list.
   */
  adminKeepPageDown(call) {
    requireOperator(call)
    const { workspace, pageId } = requirePage(call)
    const page = call.records.readIn(workspace, 'pages', pageId)
    // Here `at` is compared in each case, so a call without it is refused for a page with a known
    // takedown time. A second call is refused too, because `isKeptDown` is set by then.
    if (!page?.takenDown || page.isKeptDown || timestampMs(page.takenDownAt) !== call.argument.at) {
      refuseWith(call, REFUSALS, 'decided')
    }
    call.records.commit([patchFields(pageRecordPath(workspace, pageId), { isKeptDown: true })])
  },

  // Handling a report means deleting it: no status is kept.
  adminHandlePageReport(call) {
    requireOperator(call)
    call.records.remove(reportPath(call.argument.id))
  },
} satisfies Partial<OperationsOf<AdminOperations>>

/**
 * Finds published pages only. One that was unpublished in the meantime is refused as gone.
 */
const requirePage = (call: Call<{ key: string }>) =>
  findPublishedPageByKey(call.records, call.argument.key) ?? refuseWith(call, REFUSALS, 'pageGone')

const workspaceNameOf = ({ records }: Services, wsId: string): string =>
  records.readOrEmpty('workspaces', `workspaces/${wsId}`).name ?? ''

/**
 * Goes by the `livePages` documents, so drafts that were never published don't appear, while pages
 * taken down still do. The title comes from the live document, the other details from the page
 * record.
 */
function listPublishedPages(services: Services, wsId: string): PublishedPageListing[] {
  const { records, documents } = services
  const workspace = `workspaces/${wsId}`
  return Array.from(documents.collection(collectionPath(workspace, 'livePages'))).flatMap(
    ({ path, fields }) => {
      const pageId = idInPath(path)
      const page = records.readIn(workspace, 'pages', pageId)
      // A live document whose page record is gone is skipped.
      if (!page) return []
      return {
        key: pageKeyOf(workspace, pageId),
        url: buildPageUrl(services, workspace, page.slug),
        title: fields.name?.stringValue ?? '',
        wsId,
        wsName: workspaceNameOf(services, wsId),
        kind: page.kind,
        publishedAt: timestampMs(page.publishedAt) || undefined,
        takenDown: page.takenDown === true,
        takenDownAt: timestampMs(page.takenDownAt) || undefined,
        takenDownCode: page.takenDownCode,
        takenDownReason: page.takenDownReason,
        takenDownBy: page.takenDownBy,
        takenDownLinks: page.takenDownLinks,
      }
    },
  )
}

/**
 * Stored reports may lack fields or hold unexpected values, so each field is parsed with a
 * fallback. Newest first; a report without a time comes last.
 */
const listReports = (services: Services): PageReport[] =>
  listAllReports(services.records)
    .map(({ id, key, url, reason, details, email, at }) => ({
      id,
      url: findCurrentUrl(services, parseTextOrEmpty(key)) ?? parseTextOrEmpty(url),
      reason: parseOption(reason, REPORT_REASONS) ?? 'other',
      details: parseTextOrEmpty(details),
      email: parseTextOrEmpty(email),
      at: parseDate(at)?.getTime(),
    }))
    .sort((a, b) => (b.at ?? 0) - (a.at ?? 0))

/**
 * Finds the workspaces with takedowns of at least two different pages in the last 90 days.
 * Suspended workspaces are left out.
 */
function listFlaggedWorkspaces(services: Services): FlaggedWorkspace[] {
  const { records, clock } = services
  const from = clock.now() - 90 * DAY_MS
  const found = new Map<string, { pages: Set<unknown>; flaggedAt: number }>()
  for (const { workspace, data, at } of findActionsOfKind(services, 'page_taken_down')) {
    // The log can outlive a workspace, so entries of deleted ones are skipped.
    if (at <= from || !records.get(workspace)) continue
    // The set counts a page once: `spring` taken down twice gives 1 and isn't flagged, `spring`
    // and `summer` give 2. `flaggedAt` ends up as the latest takedown, whatever the order of the
    // log.
    const { pages, flaggedAt } = found.get(workspace) ?? { pages: new Set(), flaggedAt: 0 }
    found.set(workspace, { pages: pages.add(data.pageId), flaggedAt: Math.max(flaggedAt, at) })
  }
  return Array.from(found, ([workspace, { pages, flaggedAt }]) => {
    const wsId = idInPath(workspace)
    return { wsId, wsName: workspaceNameOf(services, wsId), takedowns: pages.size, flaggedAt }
  })
    .filter(
      ({ wsId, takedowns }) => takedowns > 1 && !getWorkspaceFlags(records, `workspaces/${wsId}`).isSuspended,
    )
    .sort((a, b) => b.flaggedAt - a.flaggedAt)
}

/** Finds the page by its key, because the reported URL may belong to another page by now. */
function findCurrentUrl(services: Services, key: string): string | undefined {
  // Gives `undefined` if the page isn't published any more, and the caller then shows the reported
  // URL.
  const found = findPublishedPageByKey(services.records, key)
  return found && buildPageUrl(services, found.workspace, found.slug)
}
