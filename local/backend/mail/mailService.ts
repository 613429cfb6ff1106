import type { MailService } from '../../../shared/mail/render/renderContext.ts'
import type { Services } from '../../services.ts'

/** The domain that every workspace has an address at. */
export const SENDING_DOMAIN = 'mail.brindlemark.com'

export const mailServiceOf = ({ origin }: Pick<Services, 'origin'>): MailService => ({
  site: `${origin}/local/site`,
  linkHost: new URL(origin).host,
})
