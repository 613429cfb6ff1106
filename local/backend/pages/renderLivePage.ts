/*
 * Turns a live record into the HTML that visitors get. Most of it comes from the record as it was
 * stored on publishing, but the workspace's name, its handle and the presence of library images
 * are looked up at rendering time. Publishing renders through this as well, to measure the page's
 * size.
 */
import { hasPhishingText } from '../../../shared/pages/check/phishing.ts'
import type { RenderedPage } from '../../../shared/pages/render/renderOptions.ts'
import { renderPage } from '../../../shared/pages/render/renderPage.ts'
import { toAbsoluteUrl } from '../../../shared/pages/selectLatestPosts.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import type { Records } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { getDeploymentUrls } from './getDeploymentUrls.ts'
import { type LivePage, pageKeyOf } from './livePage.ts'
import { buildPageUrl, handleOf } from './pageAddresses.ts'

export function renderLivePage(
  services: Pick<Services, 'origin' | 'records'>,
  workspace: string,
  pageId: string,
  live: LivePage,
): RenderedPage {
  const { records } = services
  const urls = getDeploymentUrls(services)
  const { content, kind, slug, forms, track } = live
  // Returns a copy with the other fields kept, so the live record itself isn't changed.
  const withAbsoluteUrl = <Picture extends { url: string }>(picture: Picture): Picture => ({
    ...picture,
    url: toAbsoluteUrl(picture.url, urls),
  })
  // An image may have been deleted from the library since the page was published. The logo is then
  // left out, and so are posts whose image is gone. The pictures in `media` aren't filtered this
  // way.
  const isInLibrary = ({ mediaId }: { mediaId: string }) =>
    records.get(recordPath(workspace, 'media', mediaId)) !== undefined
  // `statsBase` is the key that the counting handlers get back in their requests. The link-in-bio
  // page has an empty slug, so its `campaign` is the workspace's handle.
  return renderPage(content, {
    urls,
    mode: 'publish',
    kind,
    brandName: businessNameFor(records, workspace, live),
    url: buildPageUrl(services, workspace, slug),
    media: Object.fromEntries(
      Object.entries(live.media).map(([id, picture]) => [id, withAbsoluteUrl(picture)]),
    ),
    logo: live.logo && isInLibrary(live.logo) ? withAbsoluteUrl(live.logo) : null,
    forms,
    posts: live.posts.filter(isInLibrary).map(({ image, caption, href }) => ({
      image: toAbsoluteUrl(image, urls),
      caption,
      href: toAbsoluteUrl(href, urls),
    })),
    statsBase: pageKeyOf(workspace, pageId),
    // Visitors can read `campaign` in the page's links, as `utm_campaign`. So it isn't the page's name, which visitors
    // don't see.
    track: { ...track, campaign: slug || handleOf(records, workspace) },
  })
}

/** The workspace's current name. If that looks like phishing, the name from when the page was published. */
function businessNameFor(records: Records, workspace: string, { brandName }: LivePage): string {
  const { name = '' } = records.readOrEmpty('workspaces', workspace)
  return hasPhishingText(name) ? brandName : name
}
