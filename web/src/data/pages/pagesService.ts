import type { PageService } from '../../../../shared/pages/pageService.ts'
import { config } from '../../config.ts'

/** What everything that draws or checks a page is told of the deployment. */
export const PAGES_SERVICE: PageService = {
  domain: config.pagesDomain,
  origin: config.appOrigin,
  site: config.productSite,
  supportEmail: config.supportEmail,
}
