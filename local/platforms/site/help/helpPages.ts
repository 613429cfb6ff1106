import type { SitePages } from '../site.ts'
import { sendSitePage } from '../sitePage.ts'

/** The help, a page for each topic. */
export const helpPages: SitePages = ({ response }) => sendSitePage(response, 'Help', [])
