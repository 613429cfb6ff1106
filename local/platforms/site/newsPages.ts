import type { SitePages } from './site.ts'
import { sendSitePage } from './sitePage.ts'

/** The site's pages outside the help and the academy, by the first part of their address. */
export const newsPages: Record<string, SitePages> = {
  '': ({ response }) => sendSitePage(response, 'Brindlemark', []),
}
