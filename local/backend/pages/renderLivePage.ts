import { hasPhishingText } from '../../../shared/pages/check/phishing.ts'
import type { RenderedPage } from '../../../shared/pages/render/renderOptions.ts'
import { renderPage } from '../../../shared/pages/render/renderPage.ts'
import { toAbsoluteUrl } from '../../../shared/pages/selectLatestPosts.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import type { ReadableRecords } from '../../documents/DerivedCache.ts'
import type { Services } from '../../services.ts'
import { type LivePage, pageKeyOf } from './livePage.ts'
import { buildPageUrl, handleOf } from './pageAddresses.ts'
import { pageServiceOf } from './pagesService.ts'

type DrawingServices = Pick<Services, 'origin'> & { records: ReadableRecords }

/** Renders a published page for visitors, at its current address. */
export function renderLivePage(
  services: DrawingServices,
  workspace: string,
  pageId: string,
  live: LivePage,
): RenderedPage {
  const { records } = services
  const service = pageServiceOf(services)
  const { content, kind, slug, forms, track } = live
  const whole = <Picture extends { url: string }>(picture: Picture): Picture => ({
    ...picture,
    url: toAbsoluteUrl(picture.url, service),
  })
  const isThere = ({ mediaId }: { mediaId: string }) =>
    records.get(recordPath(workspace, 'media', mediaId)) !== undefined
  return renderPage(content, {
    service,
    mode: 'publish',
    kind,
    brandName: businessNameFor(records, workspace, live),
    url: buildPageUrl(services, workspace, slug),
    media: Object.fromEntries(Object.entries(live.media).map(([id, picture]) => [id, whole(picture)])),
    logo: live.logo && isThere(live.logo) ? whole(live.logo) : null,
    forms,
    posts: live.posts.filter(isThere).map(({ image, caption, href }) => ({
      image: toAbsoluteUrl(image, service),
      caption,
      href: toAbsoluteUrl(href, service),
    })),
    statsBase: pageKeyOf(workspace, pageId),
    // The slug, since only members may see the page's name.
    track: { ...track, campaign: slug || handleOf(records, workspace) },
  })
}

/** The workspace's current name. If that looks like phishing, the name from when the page was published. */
function businessNameFor(records: ReadableRecords, workspace: string, { brandName }: LivePage): string {
  const { name = '' } = records.readOrEmpty('workspaces', workspace)
  return hasPhishingText(name) ? brandName : name
}
