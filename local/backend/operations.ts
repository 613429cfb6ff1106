import { recordOf } from '../../shared/stored.ts'
import { type Handler, readJson, sendJson } from '../http.ts'
import type { Services } from '../services.ts'
import { StatusError } from '../status.ts'
import { access } from './account/access.ts'
import { emailAddresses } from './account/emailAddresses.ts'
import { myAccount } from './account/myAccount.ts'
import { referrals } from './account/referrals.ts'
import { apiKeys } from './apps/agents/apiKeys.ts'
import { agentConsent } from './apps/agents/consent.ts'
import { aiProviders } from './apps/aiProviders.ts'
import { bookings } from './apps/bookings/bookings.ts'
import { stripeSales } from './apps/bookings/stripeSales.ts'
import { linkTags } from './apps/linkTags.ts'
import { mailchimp } from './apps/mailchimp/mailchimp.ts'
import { assistant } from './assistant/assistant.ts'
import { scanning } from './brand/scanning.ts'
import type { Operations } from './call.ts'
import { analytics } from './channels/analytics.ts'
import { boards } from './channels/boards.ts'
import { chatMenu } from './channels/chatMenu.ts'
import { connecting } from './channels/connecting.ts'
import { report } from './channels/report.ts'
import { comments } from './flows/comments/comments.ts'
import { links } from './flows/links.ts'
import { apiImports } from './inbox/contactImport/apiImports.ts'
import { fileImports } from './inbox/contactImport/fileImports.ts'
import { contacts } from './inbox/contacts.ts'
import { conversations } from './inbox/conversations.ts'
import { emailConsent } from './inbox/emailConsent.ts'
import { chat } from './manager/chat.ts'
import { plans } from './manager/plans.ts'
import { routines } from './manager/routines.ts'
import { suggestions } from './manager/suggestions.ts'
import { canvas } from './media/canvas.ts'
import { fonts } from './media/fonts.ts'
import { media } from './media/media.ts'
import { evergreen } from './posts/evergreen.ts'
import { posts } from './posts/posts.ts'
import { reviews } from './posts/reviews.ts'
import { writing } from './posts/writing.ts'
import { invites } from './workspaces/invites.ts'
import { members } from './workspaces/members.ts'
import { workspaces } from './workspaces/workspaces.ts'

/** Every operation of the backend, by its name. */
export const OPERATIONS: Operations = {
  ...access,
  ...agentConsent,
  ...aiProviders,
  ...analytics,
  ...apiImports,
  ...apiKeys,
  ...assistant,
  ...boards,
  ...bookings,
  ...canvas,
  ...chat,
  ...chatMenu,
  ...comments,
  ...connecting,
  ...contacts,
  ...conversations,
  ...emailAddresses,
  ...emailConsent,
  ...evergreen,
  ...fileImports,
  ...fonts,
  ...invites,
  ...linkTags,
  ...links,
  ...mailchimp,
  ...media,
  ...members,
  ...myAccount,
  ...plans,
  ...posts,
  ...referrals,
  ...report,
  ...reviews,
  ...routines,
  ...scanning,
  ...stripeSales,
  ...suggestions,
  ...workspaces,
  ...writing,
}

export const OPERATION_PATH = /^\/[^/]+\/europe-west1\/(\w+)$/

/** What the hosted backend takes. Whoever is not signed in has nothing long to say. */
const MAX_BYTES = 10 * 1024 * 1024

/** The backend's operations as the official client library calls them. */
export function operationsHandler(services: Services): Handler {
  return async (request, response, url) => {
    const name = OPERATION_PATH.exec(url.pathname)?.[1] ?? ''
    const callerNow = () => services.accounts.callerOf(request.headers.authorization)
    const { data } = await readJson(request, callerNow() && MAX_BYTES)
    const operation = Object.hasOwn(OPERATIONS, name) ? OPERATIONS[name] : undefined
    if (!operation) throw new StatusError('UNIMPLEMENTED', `The local backend has no "${name}" yet.`)
    // They may have lost their account while a long argument came in.
    const result = await operation({ ...services, argument: recordOf(data), caller: callerNow() })
    sendJson(response, { result: result ?? null })
  }
}
