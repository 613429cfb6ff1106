/*
 * The database schema: the name of each collection that is stored, and the normaliser that makes a sound record of
 * whatever lies there. A record's type is what its normaliser gives. Where nothing else is said, a collection lies in
 * its workspace; "a/b" lies under each record of "a".
 *
 * The records that hold a contact stand under the two headings "Contacts"; a `contactId` is the id of its record in
 * `conversations`. Members may have named people elsewhere too. `deleteContact` (`local/backend/inbox/contacts.ts`)
 * tells what goes with a contact. What they were mailed stays.
 */

import { normalizeAcademyHolder, normalizeAcademyProgress } from './account/academy/progress.ts'
import { normalizeAccessRequest } from './account/accessGate.ts'
import { normalizeUserDoc } from './account/userDoc.ts'
import { normalizeNote } from './admin/notes.ts'
import { normalizeAiUsage } from './apps/aiIntegration.ts'
import { normalizeApiKey } from './apps/apiKey.ts'
import { normalizeBooking } from './apps/bookings.ts'
import { normalizeSalesStat } from './apps/salesStat.ts'
import { normalizeBrand } from './brand/brand.ts'
import { normalizeAnalyticsRecord } from './channels/analytics.ts'
import { normalizeChannel } from './channels/channelHealth.ts'
import { normalizeCommentFailure } from './flows/commentFailure.ts'
import { normalizeFlow } from './flows/normalizeFlow.ts'
import { normalizeImport } from './inbox/contactImport/contactImport.ts'
import { normalizeConversation, normalizeMessage } from './inbox/conversation.ts'
import { normalizeFieldDef } from './inbox/fieldDef.ts'
import { normalizeSavedReply } from './inbox/savedReply.ts'
import { normalizeSegment } from './inbox/segment.ts'
import { normalizeTag } from './inbox/tag.ts'
import { normalizeCampaign, normalizeMailTemplate } from './mail/campaign.ts'
import { normalizeMailDomain } from './mail/domain/mailDomain.ts'
import { normalizeMailForm } from './mail/mailForm.ts'
import { normalizeMailSender } from './mail/mailSender.ts'
import { normalizeMailSequence } from './mail/mailSequences.ts'
import { normalizeManagerMessage, normalizeThread } from './manager/agent.ts'
import { normalizeIdea } from './manager/idea.ts'
import { normalizeMemory } from './manager/memory.ts'
import { normalizeRoutine } from './manager/routines.ts'
import { normalizePlan } from './manager/weekPlan.ts'
import { normalizeTemplate } from './media/canvas/document.ts'
import { normalizeFont } from './media/font.ts'
import { normalizeMedia } from './media/media.ts'
import { normalizePageRecord } from './pages/document/pageRecord.ts'
import { normalizePageDayStats } from './pages/pageDayStats.ts'
import { normalizeEvergreenSettings } from './posts/evergreen.ts'
import { normalizePost } from './posts/normalizePost.ts'
import { recordOf } from './stored.ts'
import { normalizeInvite, normalizeMember } from './workspaces/members.ts'
import { normalizeWorkspace } from './workspaces/workspaces.ts'

/**
 * Members write these in the client, as far as the table of `local/documents/rules.ts` lets them; the backend does too.
 */
export const WRITTEN_BY_MEMBERS = {
  posts: normalizePost,
  media: normalizeMedia,
  fonts: normalizeFont,
  /** Designs to begin a picture with. */
  templates: normalizeTemplate,
  /** Auto-replies. */
  flows: normalizeFlow,
  /** One record, `profile`: the brand's voice and look. */
  brand: normalizeBrand,
  ideas: normalizeIdea,
  /** Weeks that Ruvo has planned. */
  plans: normalizePlan,
  /** What Ruvo remembers of the business. */
  managerMemory: normalizeMemory,
  tags: normalizeTag,
  /** Groups of contacts: by what they are found, and not who they are. */
  segments: normalizeSegment,
  /** The fields of a contact that the business has made up itself. */
  fieldDefs: normalizeFieldDef,
  savedReplies: normalizeSavedReply,
  /** E-mails: those to everybody, and those of automations. */
  campaigns: normalizeCampaign,
  mailTemplates: normalizeMailTemplate,
  pages: normalizePageRecord,
}

/** The backend alone writes these; clients read them. */
export const WRITTEN_BY_BACKEND = {
  // Contacts
  /** A person on one channel, with all that is known of them, and their chat. */
  conversations: normalizeConversation,
  'conversations/messages': normalizeMessage,
  /** Comments that an auto-reply could not answer. */
  commentFailures: normalizeCommentFailure,
  /** Lists of contacts that were brought in from a file or another service. The file lies in the file storage. */
  imports: normalizeImport,
  'imports/skipped': recordOf,
  /** Who is in an automation, by mailbox. */
  'mailSequences/enrollments': recordOf,

  // The business
  members: normalizeMember,
  invites: normalizeInvite,
  /** Connected accounts. */
  channels: normalizeChannel,
  /** Automations: e-mails that go out by themselves. */
  mailSequences: normalizeMailSequence,
  /** Sign-up forms. */
  mailForms: normalizeMailForm,
  mailDomains: normalizeMailDomain,
  /** One record, `sender`: whom e-mails come from. */
  mailSettings: normalizeMailSender,
  /** The views and taps of a page, by day. */
  'pages/stats': normalizePageDayStats,
  /** One record, `settings`: which posts come again by themselves. */
  evergreen: normalizeEvergreenSettings,
  /** How many posts and e-mails went out, by month. */
  usage: recordOf,
  aiUsage: normalizeAiUsage,
  /** The numbers of channels, as they are collected every night. */
  analytics: normalizeAnalyticsRecord,
  /** Chats with Ruvo. */
  managerThreads: normalizeThread,
  'managerThreads/messages': normalizeManagerMessage,
  /** What Ruvo is asked at set times. */
  managerRoutines: normalizeRoutine,
  /** One record for each connected service. `shared/apps/` has their normalisers. */
  integrations: recordOf,
  /** They don't tell who has booked. */
  bookings: normalizeBooking,
  /** What each e-mail and each page has sold. */
  salesStats: normalizeSalesStat,
  apiKeys: normalizeApiKey,
}

/** These lie in no workspace. What the table of the rules does not name is the backend's alone. */
const OUTSIDE_WORKSPACES = {
  workspaces: normalizeWorkspace,
  users: normalizeUserDoc,
  accessRequests: normalizeAccessRequest,
  academyProgress: normalizeAcademyProgress,
  academyHolders: normalizeAcademyHolder,
  /** One record, `signup`: whether everybody may create a workspace. */
  config: recordOf,
  /** Who left an address on our own site before they could sign up. */
  waitlist: recordOf,
  /** Those who run Brindlemark. */
  platformAdmins: recordOf,
  /** Their notes. */
  adminInbox: normalizeNote,
  /** What visitors have told them of a page. */
  pageReports: recordOf,
}

/** Only the backend knows these, so they need no normaliser. Their types lie beside what writes them. */
type BackendsOwn =
  // Contacts
  /** Who may get e-mails, by mailbox. */
  | 'addressConsents'
  /** Whoever has left an address on a form. */
  | 'signUps'
  /** Of whom to tell Mailchimp. */
  | 'mailchimpNews'
  /** Whoever wanted no automatic messages when their contact was deleted. */
  | 'keptOptOuts'
  /** Auto-replies on their way with a person. */
  | 'conversations/flowRuns'
  /** What people have written under posts, and what they got for it. */
  | 'comments'
  /** Of an e-mail that goes out: whom it still has to reach, and whom it has reached. */
  | 'campaigns/waiting'
  | 'campaigns/mails'

  // The business
  /** What an e-mail that goes out says, and what came of it. */
  | 'campaigns/letter'
  | 'campaigns/tally'
  /** Members whose conversations are being given back. */
  | 'formerAssignees'
  /** What visitors see of pages. */
  | 'livePages'
  /** What clients were asked to look at. */
  | 'reviews'
  /** What the local services need for themselves. Some lie outside workspaces, such as `localMails`: all mails sent. */
  | `local${string}`

export const RECORDS = { ...WRITTEN_BY_MEMBERS, ...WRITTEN_BY_BACKEND, ...OUTSIDE_WORKSPACES }

export type RecordName = keyof typeof RECORDS
export type RecordOf<Name extends RecordName> = ReturnType<(typeof RECORDS)[Name]>

/** Whatever lies in a workspace. */
export type CollectionName = Exclude<RecordName, keyof typeof OUTSIDE_WORKSPACES> | BackendsOwn
