/*
 * Builds the route table of the local pages, in which each entry pairs a path with the handler
 * that answers it. The paths come from the modules that define them, so that none is spelled out
 * here. Most handlers get `services`, and through it work with the same running server, while
 * those for fonts, keys, websites and the sample picture are made without it.
 */
import { CONSENT_PATH } from './backend/channels/grants.ts'
import { FONTS_PATH, fontsHandler } from './fonts.ts'
import { OUTBOX_PATH, outboxHandler } from './outbox/page.ts'
import { AGENT_APP_PATH } from './platforms/agentApp/agentApp.ts'
import { agentAppHandler } from './platforms/agentApp/agentAppPage.ts'
import { BOOKINGS_PATH, bookingsHandler } from './platforms/bookings/bookingsPage.ts'
import { CHANNELS_PATH, channelsHandler } from './platforms/channelsPage.ts'
import { consentHandler } from './platforms/consentPage.ts'
import { DOMAINS_PATH, domainsHandler } from './platforms/domainsPage.ts'
import { KEYS_PATH, keysHandler } from './platforms/keysPage.ts'
import { MAILCHIMP_PATH, mailchimpHandler } from './platforms/mailchimp/mailchimpPage.ts'
import { MAIL_DESK_PATH, mailDeskHandler } from './platforms/mailDeskPage.ts'
import { MESSAGES_PATH, messagesHandler } from './platforms/messagesPage.ts'
import { PAGES_DESK_PATH, pagesDeskHandler } from './platforms/pagesDesk.ts'
import { PICTURE_PATH, pictureHandler } from './platforms/samplePicture.ts'
import { SITE_PATH, siteHandler } from './platforms/site/site.ts'
import { WEBSITES_PATH, websitesHandler } from './platforms/websites/websitesPage.ts'
import { PUBLISHED_PATH, publishedHandler } from './publishing/publishedPage.ts'
import type { Route } from './routes.ts'
import type { Services } from './services.ts'

/**
 * The handlers are made while the table is built, not when a request arrives, so `services` must
 * be usable by then. Each call runs all of these functions again. A new page needs its path and
 * its handler in one entry here.
 */
export const localPages = (services: Services): Route[] => [
  [FONTS_PATH, fontsHandler()],
  [OUTBOX_PATH, outboxHandler(services)],
  [CHANNELS_PATH, channelsHandler(services)],
  [KEYS_PATH, keysHandler()],
  [CONSENT_PATH, consentHandler(services)],
  [MESSAGES_PATH, messagesHandler(services)],
  [MAILCHIMP_PATH, mailchimpHandler(services)],
  [MAIL_DESK_PATH, mailDeskHandler(services)],
  [DOMAINS_PATH, domainsHandler(services)],
  [PAGES_DESK_PATH, pagesDeskHandler(services)],
  [BOOKINGS_PATH, bookingsHandler(services)],
  [WEBSITES_PATH, websitesHandler()],
  [SITE_PATH, siteHandler(services)],
  [AGENT_APP_PATH, agentAppHandler(services)],
  [PICTURE_PATH, pictureHandler()],
  [PUBLISHED_PATH, publishedHandler(services)],
]
