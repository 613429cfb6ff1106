import { academyCatalog } from '../../../shared/account/academy/courses.ts'
import { html } from '../../../shared/html.ts'
import { SITE, sendSitePage } from './sitePage.ts'
import type { SiteHandler } from './siteRequest.ts'

const { courses, certificate } = academyCatalog(SITE)
const DESTINATIONS = [...courses, ...courses.flatMap(({ lessons }) => lessons), certificate]

/** Answers all links to the academy. Says which lesson or course was opened. */
export const academyPage: SiteHandler = ({ response, url }) => {
  const title = DESTINATIONS.find((destination) => destination.url === url.pathname)?.title ?? 'Academy'
  sendSitePage(response, title, html`<p>The local copy of Brindlemark has no lessons.</p>`)
}
