import type { HelpTopic } from './helpTopic.ts'
import { account } from './topics/account.ts'
import { analytics } from './topics/analytics.ts'
import { apps } from './topics/apps.ts'
import { automation } from './topics/automation.ts'
import { bookings } from './topics/bookings.ts'
import { brand } from './topics/brand.ts'
import { calendar } from './topics/calendar.ts'
import { channels } from './topics/channels.ts'
import { clientReview } from './topics/clientReview.ts'
import { composer } from './topics/composer.ts'
import { contacts } from './topics/contacts.ts'
import { dashboard } from './topics/dashboard.ts'
import { designEditor } from './topics/designEditor.ts'
import { emailAutomations } from './topics/emailAutomations.ts'
import { emailCampaigns } from './topics/emailCampaigns.ts'
import { emailDomain } from './topics/emailDomain.ts'
import { importContacts } from './topics/importContacts.ts'
import { inbox } from './topics/inbox.ts'
import { integrations } from './topics/integrations.ts'
import { landingPages } from './topics/landingPages.ts'
import { linkTracking } from './topics/linkTracking.ts'
import { manager } from './topics/manager.ts'
import { mcp } from './topics/mcp.ts'
import { media } from './topics/media.ts'
import { queue } from './topics/queue.ts'
import { signupForms } from './topics/signupForms.ts'
import { workspacesAndMembers } from './topics/workspacesAndMembers.ts'

/** All help topics by their path below `/help/`. The help lists them in this order. */
export const HELP_TOPICS: Readonly<Record<string, HelpTopic>> = {
  dashboard,
  channels,
  'brindlesocial/composer': composer,
  calendar,
  'brindlesocial/client-review': clientReview,
  'brindlesocial/queue': queue,
  media,
  'brindlesocial/design-editor': designEditor,
  analytics,
  manager,
  'brindlechat/inbox': inbox,
  'brindlechat/automation': automation,
  contacts,
  'brindlemail/email-campaigns': emailCampaigns,
  'brindlemail/email-automations': emailAutomations,
  'brindlemail/email-domain': emailDomain,
  'brindlemail/import-contacts': importContacts,
  'brindlemail/signup-forms': signupForms,
  'brindlemail/landing-pages': landingPages,
  'workspaces-and-members': workspacesAndMembers,
  brand,
  account,
  apps,
  bookings,
  'link-tracking': linkTracking,
  integrations,
  mcp,
}
