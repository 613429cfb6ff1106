import type { MailService } from '../../../shared/mail/render/renderContext.ts'
import type { Services } from '../../services.ts'

/** The shared domain, at which every workspace can have an address. */
export const SENDING_DOMAIN = 'mail.brindlemark.com'

export const mailServiceOf = ({ origin }: Pick<Services, 'origin'>): MailService => ({
  site: `${origin}/local/site`,
  linkHost: new URL(origin).host,
})
