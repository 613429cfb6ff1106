/*
 * Joins the app integrations into the one object that the backend's `Area` type asks for:
 * operations, their argument readers, commit triggers, HTTP routes and start-up work. Handlers
 * that need the services are built when these functions are called with them.
 */
import type { AppOperations } from '../../../shared/apps/operations.ts'
import type { Area } from '../area.ts'
import { apiKeys } from './agents/apiKeys.ts'
import { AUTHORIZATION_PATH, authorizationHandler } from './agents/authorization.ts'
import { agentConsent } from './agents/consent.ts'
import { MCP_PATH, mcpHandler } from './agents/mcpEndpoint.ts'
import { aiProviders } from './aiProviders.ts'
import { appArguments } from './arguments.ts'
import { bookings } from './bookings/bookings.ts'
import { BOOKING_WEBHOOK_PATH, bookingWebhookHandler } from './bookings/bookingWebhook.ts'
import { disconnectWithoutKeys } from './bookings/disconnectWithoutKeys.ts'
import { stripeSales } from './bookings/stripeSales.ts'
import { linkTags } from './linkTags.ts'
import { failInterruptedImports } from './mailchimp/importing.ts'
import { mailchimp } from './mailchimp/mailchimp.ts'
import { syncContacts } from './mailchimp/syncContacts.ts'

/**
 * The operations are merged by name, so each name must be in one group only; otherwise the later
 * group would replace the handler.
 */
export const apps = {
  operations: {
    ...agentConsent,
    ...aiProviders,
    ...apiKeys,
    ...bookings,
    ...linkTags,
    ...mailchimp,
    ...stripeSales,
  },
  arguments: appArguments,
  commitTriggers: (services) => [syncContacts(services)],
  routes: (services) => [
    [BOOKING_WEBHOOK_PATH, bookingWebhookHandler(services)],
    [MCP_PATH, mcpHandler(services)],
    [AUTHORIZATION_PATH, authorizationHandler(services)],
  ],
  // Both steps act on what was stored before this start, such as imports that were cut off.
  start(services) {
    failInterruptedImports(services)
    disconnectWithoutKeys(services)
  },
} satisfies Area<AppOperations>
