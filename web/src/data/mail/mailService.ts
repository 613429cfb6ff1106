/*
 * Holds the site and the link host for rendering e-mails, from the config.
 */
import type { MailService } from '../../../../shared/mail/render/renderContext.ts'
import { config } from '../../config.ts'

export const MAIL_SERVICE: MailService = { site: config.productSite, linkHost: config.mailLinkHost }
