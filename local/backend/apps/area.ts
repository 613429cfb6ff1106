import type { AppOperations } from '../../../shared/apps/operations.ts'
import type { Area } from '../area.ts'
import { apiKeys } from './agents/apiKeys.ts'
import { AUTHORIZATION_PATH, authorizationHandler } from './agents/authorization.ts'
import { agentConsent } from './agents/consent.ts'
import { MCP_PATH, mcpHandler } from './agents/mcpEndpoint.ts'
import { aiProviders } from './aiProviders.ts'
import { appArguments } from './arguments.ts'
import { BOOKING_ADDRESS_PATH, bookingAddressHandler } from './bookings/bookingAddress.ts'
import { bookings } from './bookings/bookings.ts'
import { disconnectWithoutKeys } from './bookings/disconnectWithoutKeys.ts'
import { stripeSales } from './bookings/stripeSales.ts'
import { linkTags } from './linkTags.ts'
import { followContacts, mailchimpJob } from './mailchimp/followContacts.ts'
import { failInterruptedImports } from './mailchimp/importing.ts'
import { mailchimp } from './mailchimp/mailchimp.ts'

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
  jobs: (services) => [mailchimpJob(services)],
  followers: (services) => [followContacts(services)],
  routes: (services) => [
    [BOOKING_ADDRESS_PATH, bookingAddressHandler(services)],
    [MCP_PATH, mcpHandler(services)],
    [AUTHORIZATION_PATH, authorizationHandler(services)],
  ],
  start(services) {
    failInterruptedImports(services)
    disconnectWithoutKeys(services)
  },
} satisfies Area<AppOperations>
