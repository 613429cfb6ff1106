import type { DeploymentUrls } from '../../../../shared/pages/deploymentUrls.ts'
import { config } from '../../config.ts'

/** The URLs of this deployment, for rendering and checking pages. */
export const DEPLOYMENT_URLS: DeploymentUrls = {
  domain: config.pagesDomain,
  origin: config.appOrigin,
  site: config.productSite,
  supportEmail: config.supportEmail,
}
