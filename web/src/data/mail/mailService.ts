import type { MailService } from '../../../../shared/mail/render/renderContext.ts'
import { config } from '../../config.ts'

/** What everything that draws or checks an e-mail is told of the product. */
export const MAIL_SERVICE: MailService = { site: config.productSite, linkHost: config.mailLinkHost }
