/*
 * Counts views of published pages and taps on their links, per page and day. Both handlers take
 * the page's key from the path, look the page up and count only if it is open and the request
 * passes their checks. The answer is the same whether or not something was counted. The counts are
 * added up in one record per day, at a path built from the page's own.
 */
import type { IncomingMessage } from 'node:http'
import { isoDay } from '../../../../shared/pages/address/pageAddress.ts'
import { collectLinkTargets } from '../../../../shared/pages/check/pageContents.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { incrementRecord, mergeRecord, type Records } from '../../../documents/records.ts'
import type { Handler } from '../../../http.ts'
import type { RecordServices } from '../../../services.ts'
import { isByPerson, isGetByPerson, sendPixel } from '../../openedLink.ts'
import { type LivePage, livePath, pageRecordPath } from '../livePage.ts'
import { findPublishedPageByKey, type PublishedPage } from './findPublishedPage.ts'
import { allowOnlyGetAndHead } from './visitorHandler.ts'

/**
 * The key follows the letter directly: "/_/vw1.spring" has the key "w1.spring".
 */
export const VIEW_PATH = /^\/_\/v([^/]+)$/
export const TAP_PATH = /^\/_\/c([^/]+)$/

export function viewCountHandler(services: RecordServices): Handler {
  return (request, response, { pathname }) => {
    if (!allowOnlyGetAndHead(request, response)) return
    // An empty key matches no page, so nothing is counted, but the pixel is still sent.
    const key = VIEW_PATH.exec(pathname)?.[1] ?? ''
    const page = findPublishedPageByKey(services.records, key)
    if (page?.isOpen && isGetByPerson(request) && isFromPage(request)) {
      incrementStats(services, page, ['views'])
    }
    sendPixel(response)
  }
}

/** Receives the pings of the page's links (`<a ping>`), which browsers send by POST. */
export function tapCountHandler(services: RecordServices): Handler {
  return (request, response, { pathname, searchParams }) => {
    const key = TAP_PATH.exec(pathname)?.[1] ?? ''
    const page = findPublishedPageByKey(services.records, key)
    const block = searchParams.get('b') ?? ''
    const item = searchParams.get('i') ?? ''
    // `block` and `item` come from the request and become field names in the statistics, so they
    // must belong to a link on the page. This check comes last because it loads the whole live
    // record, and it needs a page that was found.
    const isCounted =
      page?.isOpen &&
      request.method === 'POST' &&
      isByPerson(request) &&
      isFromPage(request) &&
      listLinkIds(services.records, livePath(page.workspace, page.pageId)).has(`${block} ${item}`)
    if (isCounted) incrementStats(services, page, ['clicks', block, item])
    response.writeHead(204, { 'Cache-Control': 'no-store' }).end()
  }
}

/** Older browsers don't send the `sec-fetch-site` header. Their requests count, too. */
const isFromPage = ({ headers }: IncomingMessage): boolean =>
  (headers['sec-fetch-site'] ?? 'same-origin') === 'same-origin'

/** The block id and item id of each link on a page. All links to posts share the item id "p". */
function listLinkIds(records: Records, path: string): Set<string> {
  const { content, posts } = records.get<LivePage>(path) as LivePage
  // A block of posts has links only if there are posts to show. For a block "b1" the set then
  // contains "b1 p".
  const withPosts = content.blocks.filter(({ type }) => type === 'posts' && posts.length > 0)
  return new Set([
    ...collectLinkTargets(content).map(({ blockId, itemId }) => `${blockId} ${itemId}`),
    ...withPosts.map(({ id }) => `${id} p`),
  ])
}

function incrementStats(
  { records, clock }: RecordServices,
  { workspace, pageId }: PublishedPage,
  fieldPath: string[],
): void {
  const day = isoDay(clock.now())
  const path = recordPath(pageRecordPath(workspace, pageId), 'pages/stats', day)
  // The merge gives the record its `day`, also on the first count of a day. A tap on item "p" of
  // block "b1" adds 1 to `clicks.b1.p`.
  records.commit([mergeRecord(path, { day }), incrementRecord(path, [{ path: fieldPath, by: 1 }])])
}
