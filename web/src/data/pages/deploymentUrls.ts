/*
 * Gathers the deployment's own addresses from the app's configuration into one shared shape.
 */
import type { DeploymentUrls } from '../../../../shared/pages/deploymentUrls.ts'
import { config } from '../../config.ts'

export const OWN_URLS: DeploymentUrls = {
  domain: config.pagesDomain,
  origin: config.appOrigin,
  site: config.productSite,
  supportEmail: config.supportEmail,
}
