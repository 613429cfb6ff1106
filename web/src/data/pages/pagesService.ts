import type { PageService } from '../../../../shared/pages/pageService.ts'
import { config } from '../../config.ts'

/** The URLs of this deployment, for rendering and checking pages. */
export const PAGES_SERVICE: PageService = {
  domain: config.pagesDomain,
  origin: config.appOrigin,
  site: config.productSite,
  supportEmail: config.supportEmail,
}
