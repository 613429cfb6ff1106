/*
 * Checks live pages again once a night: takes a page down if one of its links now counts as
 * unsafe, and renews the posts it shows. The job calls `checkLivePage` with the path of the live
 * record. `lookedAt` in that record both decides when the check is due and marks it as done.
 */
import { timestampMs } from '../../../shared/timestampMs.ts'
import { patchFields, pathPatternOf, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import { findNextNight } from '../../nights.ts'
import { linkStateOf } from '../../platforms/linkStates.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { findLatestPosts } from './buildLivePage.ts'
import type { LivePage } from './livePage.ts'
import { listPageLinks } from './pageLinks.ts'
import { takeDownPage } from './takeDownPage.ts'

export const nightlyPageJob = (services: Services): Job => ({
  path: pathPatternOf('livePages'),
  dueAt: ({ lookedAt }) => findNextNight(timestampMs(lookedAt)),
  async run(path) {
    checkLivePage(services, path)
  },
})

export function checkLivePage(services: Services, path: string): void {
  const { records, clock } = services
  const workspace = workspaceOf(path)
  const pageId = idInPath(path)
  const live = records.get<LivePage>(path)
  // Stopping here keeps the commit below from writing to a live page that no longer exists.
  if (!live) return
  // The approved links are on the page's own record, not on the live one. Where that record or its
  // list is missing, no link counts as approved.
  const allowed = records.readIn(workspace, 'pages', pageId)?.allowedLinks
  const links = listPageLinks(services, live.content)
    .map(({ link }) => link)
    .filter((link) => linkStateOf(records, link) === 'unsafe' && !allowed?.includes(link))
  if (links.length > 0) takeDownPage(services, workspace, pageId, { code: 'link_flagged', by: 'auto', links })
  // `lookedAt` is written last, so that an interrupted check is repeated. The next check is due in the night after
  // `lookedAt`.
  records.commit([
    patchFields(path, {
      posts: findLatestPosts(services, workspace, live.content),
      lookedAt: new Date(clock.now()),
    }),
  ])
}
