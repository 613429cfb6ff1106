/*
 * Holds the site and the link host for rendering e-mails, from the config.
 */
import type { MailUrls } from '../../../../shared/mail/render/renderContext.ts'
import { config } from '../../config.ts'

export const MAIL_URLS: MailUrls = { site: config.productSite, linkHost: config.mailLinkHost }
