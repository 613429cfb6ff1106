import type { MailService } from '../../../../shared/mail/render/renderContext.ts'
import { config } from '../../config.ts'

/** Pass this to `renderMail` and `checkMail`, which need the product's URLs. */
export const MAIL_SERVICE: MailService = { site: config.productSite, linkHost: config.mailLinkHost }
