import type { DeploymentUrls } from '../../../shared/pages/deploymentUrls.ts'
import type { Services } from '../../services.ts'
import { SUPPORT_EMAIL } from '../../supportEmail.ts'
import { getMailUrls } from '../mail/getMailUrls.ts'

/** The host name of published pages. Browsers resolve `.localhost` to this machine. */
export const PAGES_DOMAIN = 'pages.localhost'

export const getDeploymentUrls = ({ origin }: Pick<Services, 'origin'>): DeploymentUrls => ({
  domain: `${PAGES_DOMAIN}:${new URL(origin).port}`,
  origin,
  site: getMailUrls({ origin }).site,
  supportEmail: SUPPORT_EMAIL,
})
