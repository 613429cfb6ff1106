import { timestampMs } from '../../../shared/timestampMs.ts'
import type { Job } from '../../background.ts'
import { anyPathOf, fieldsWrite, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import { nightAfter } from '../../nights.ts'
import { linkStateOf } from '../../platforms/linkStates.ts'
import type { Services } from '../../services.ts'
import type { LivePage } from './livePage.ts'
import { postsFor } from './livePageOf.ts'
import { pageLinks } from './pageLinks.ts'
import { takeDownPage } from './takeDown.ts'

/** Looks after every live page once a night. */
export const nightlyPageJob = (services: Services): Job => ({
  path: anyPathOf('livePages'),
  // One at a time, so that nobody waits for all of them.
  oneByOne: true,
  dueAt: ({ lookedAt }) => nightAfter(timestampMs(lookedAt)),
  async run(path) {
    lookAfterPage(services, path)
  },
})

/** Renews the posts that a page shows, and takes it down where a link has become unsafe that the operator doesn't know. */
export function lookAfterPage(services: Services, path: string): void {
  const { records, clock } = services
  const workspace = workspaceOf(path)
  const pageId = idInPath(path)
  const live = records.get<LivePage>(path)
  if (!live) return
  const allowed = records.readIn(workspace, 'pages', pageId)?.allowedLinks
  const links = pageLinks(services, live.content)
    .map(({ link }) => link)
    .filter((link) => linkStateOf(records, link) === 'unsafe' && !allowed?.includes(link))
  if (links.length > 0) takeDownPage(services, workspace, pageId, { code: 'link_flagged', by: 'auto', links })
  // Last, so that a night that broke off is made up for.
  records.commit([
    fieldsWrite(path, {
      posts: postsFor(services, workspace, live.content),
      lookedAt: new Date(clock.now()),
    }),
  ])
}
