import type { AdminOperations } from '../../../shared/admin/operations.ts'
import type {
  FlaggedWorkspace,
  PageReport,
  PublishedPageListing,
} from '../../../shared/admin/pageModeration.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import { REPORT_REASONS } from '../../../shared/pages/takedown.ts'
import { collectionIn } from '../../../shared/recordPath.ts'
import { oneOf, plainTextOf, timeOf } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { fieldsWrite } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import { pauses } from '../../pauses.ts'
import type { Services } from '../../services.ts'
import { standingOf } from '../../standing.ts'
import { type Call, type OperationsOf, refuseWith, requireOperator } from '../call.ts'
import { pageKeyOf, pageRecordPath } from '../pages/livePage.ts'
import { addressOf } from '../pages/pageAddresses.ts'
import { takeDownPage } from '../pages/takeDown.ts'
import { publishedWithKey } from '../pages/visitors/findLive.ts'
import { allReports, reportPath } from '../pages/visitors/reports.ts'
import { doneOfKind } from './adminLog.ts'
import { workspacesIn } from './lookAt.ts'
import { putPageBack } from './putPageBack.ts'
import { REFUSALS } from './refusals.ts'

const MOST_PAGES = 300

const byNewest = (a: PublishedPageListing, b: PublishedPageListing) =>
  (b.publishedAt ?? 0) - (a.publishedAt ?? 0)

export const pageModeration = {
  async adminListPages(call) {
    requireOperator(call)
    const most = Math.min(call.argument.limit ?? MOST_PAGES, MOST_PAGES)
    const pause = pauses()
    const items: PublishedPageListing[] = []
    for (const wsId of workspacesIn(call)) {
      await pause()
      items.push(...publishedIn(call, wsId))
    }
    const reports = openReports(call)
    // If there are more pages than the limit, those that are taken down or reported come first.
    const reported = new Set(allReports(call.records).map((report) => report.key))
    const matters = ({ takenDown, key }: PublishedPageListing) => takenDown || reported.has(key)
    const chosen = items
      .sort(byNewest)
      .sort((a, b) => Number(matters(b)) - Number(matters(a)))
      .slice(0, Math.max(0, most))
    return {
      items: chosen.sort(byNewest),
      reports,
      flagged: flaggedWorkspaces(call),
    }
  },

  async adminTakeDownPage(call) {
    const { uid } = requireOperator(call)
    const { workspace, pageId } = requirePage(call)
    const page = call.records.readIn(workspace, 'pages', pageId) ?? refuseWith(call, REFUSALS, 'pageGone')
    const { reason, code, down: isDown, at } = call.argument
    if (at !== undefined && page.takenDown && timestampMs(page.takenDownAt) !== at)
      refuseWith(call, REFUSALS, 'decided')
    if (isDown && page.takenDown) {
      // The same decision again is a retry after a lost answer. Any other reason differs from what the owners were
      // told.
      const isSame =
        page.takenDownBy === uid && page.takenDownCode === code && page.takenDownReason === reason
      if (!isSame) refuseWith(call, REFUSALS, 'decided')
    } else if (isDown) takeDownPage(call, workspace, pageId, { code, by: uid, reason })
    else if (page.takenDown) await putPageBack(call, workspace, pageId, uid)
  },

  /** Keeps the page offline and removes it from the operator's to-do list. */
  adminKeepPageDown(call) {
    requireOperator(call)
    const { workspace, pageId } = requirePage(call)
    const page = call.records.readIn(workspace, 'pages', pageId)
    if (!page?.takenDown || page.isKeptDown || timestampMs(page.takenDownAt) !== call.argument.at) {
      refuseWith(call, REFUSALS, 'decided')
    }
    call.records.commit([fieldsWrite(pageRecordPath(workspace, pageId), { isKeptDown: true })])
  },

  adminHandlePageReport(call) {
    requireOperator(call)
    call.records.remove(reportPath(call.argument.id))
  },
} satisfies Partial<OperationsOf<AdminOperations>>

const requirePage = (call: Call<{ key: string }>) =>
  publishedWithKey(call.records, call.argument.key) ?? refuseWith(call, REFUSALS, 'pageGone')

const nameOf = ({ records }: Services, wsId: string): string =>
  records.readOrEmpty('workspaces', `workspaces/${wsId}`).name ?? ''

function publishedIn(services: Services, wsId: string): PublishedPageListing[] {
  const { records, documents } = services
  const workspace = `workspaces/${wsId}`
  return Array.from(documents.collection(collectionIn(workspace, 'livePages'))).flatMap(
    ({ path, fields }) => {
      const pageId = idInPath(path)
      const page = records.readIn(workspace, 'pages', pageId)
      if (!page) return []
      return {
        key: pageKeyOf(workspace, pageId),
        url: addressOf(services, workspace, page.slug),
        title: fields.name?.stringValue ?? '',
        wsId,
        wsName: nameOf(services, wsId),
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

const openReports = (services: Services): PageReport[] =>
  allReports(services.records)
    .map(({ id, key, url, reason, details, email, at }) => ({
      id,
      url: presentAddress(services, plainTextOf(key)) ?? plainTextOf(url),
      reason: oneOf(reason, REPORT_REASONS) ?? 'other',
      details: plainTextOf(details),
      email: plainTextOf(email),
      at: timeOf(at)?.getTime(),
    }))
    .sort((a, b) => (b.at ?? 0) - (a.at ?? 0))

/** Workspaces with more than one page taken down in the last 90 days, unless they are suspended. */
function flaggedWorkspaces(services: Services): FlaggedWorkspace[] {
  const { records, clock } = services
  const from = clock.now() - 90 * DAY_MS
  const found = new Map<string, { pages: Set<unknown>; flaggedAt: number }>()
  for (const { workspace, data, at } of doneOfKind(services, 'page_taken_down')) {
    if (at <= from || !records.get(workspace)) continue
    const { pages, flaggedAt } = found.get(workspace) ?? { pages: new Set(), flaggedAt: 0 }
    found.set(workspace, { pages: pages.add(data.pageId), flaggedAt: Math.max(flaggedAt, at) })
  }
  return Array.from(found, ([workspace, { pages, flaggedAt }]) => {
    const wsId = idInPath(workspace)
    return { wsId, wsName: nameOf(services, wsId), takedowns: pages.size, flaggedAt }
  })
    .filter(({ wsId, takedowns }) => takedowns > 1 && !standingOf(records, `workspaces/${wsId}`).isSuspended)
    .sort((a, b) => b.flaggedAt - a.flaggedAt)
}

/** The page's current URL. The reported one may belong to another page by now. */
function presentAddress(services: Services, key: string): string | undefined {
  const found = publishedWithKey(services.records, key)
  return found && addressOf(services, found.workspace, found.slug)
}
