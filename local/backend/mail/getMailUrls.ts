import type { MailUrls } from '../../../shared/mail/render/renderContext.ts'
import type { Services } from '../../services.ts'

/**
 * Workspaces without a verified domain of their own send e-mails from an address at this one, such as
 * "kvarnen@mail.brindlemark.com".
 */
export const SENDING_DOMAIN = 'mail.brindlemark.com'

export const getMailUrls = ({ origin }: Pick<Services, 'origin'>): MailUrls => ({
  site: `${origin}/local/site`,
  linkHost: new URL(origin).host,
})
