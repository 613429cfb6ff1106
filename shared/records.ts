/*
 * The database schema, with the normalisers that read the records. Unless stated otherwise, a collection is part of its
 * workspace. "a/b" is a subcollection of each record of "a".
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
import { toRecord } from './stored.ts'
import { normalizeInvite, normalizeMember } from './workspaces/members.ts'
import { normalizeWorkspace } from './workspaces/workspaces.ts'

/** Clients may write these, within the rules of `local/documents/rules.ts`. */
export const WRITTEN_BY_MEMBERS = {
  posts: normalizePost,
  media: normalizeMedia,
  fonts: normalizeFont,
  /** Designs for new pictures. */
  templates: normalizeTemplate,
  /** Auto-replies. */
  flows: normalizeFlow,
  /** One record, `profile`: the brand's voice and look. */
  brand: normalizeBrand,
  ideas: normalizeIdea,
  /** Facts about the business that Ruvo, the AI agent, remembers. */
  managerMemory: normalizeMemory,
  tags: normalizeTag,
  /** Groups of contacts, stored as filters. */
  segments: normalizeSegment,
  /** Definitions of contact fields. */
  fieldDefs: normalizeFieldDef,
  savedReplies: normalizeSavedReply,
  /** E-mails: campaigns, and those of automations. */
  campaigns: normalizeCampaign,
  mailTemplates: normalizeMailTemplate,
  pages: normalizePageRecord,
}

/** Only the backend writes these. */
export const WRITTEN_BY_BACKEND = {
  /** Contacts, each with their chat on one channel. */
  conversations: normalizeConversation,
  'conversations/messages': normalizeMessage,
  /** Comments that an auto-reply could not answer at once. */
  commentFailures: normalizeCommentFailure,
  /** Imports of contacts from a file or another service. */
  imports: normalizeImport,
  /** The rows that were not imported, or were imported without consent to e-mails, and the reasons. */
  'imports/skipped': toRecord,
  /** The progress of each person in an automation. */
  'mailSequences/enrollments': toRecord,

  members: normalizeMember,
  invites: normalizeInvite,
  /** Accounts on platforms such as Instagram. */
  channels: normalizeChannel,
  /** Automations, which send e-mails by themselves. */
  mailSequences: normalizeMailSequence,
  /** Forms with which people sign up for the business's e-mails. */
  mailForms: normalizeMailForm,
  mailDomains: normalizeMailDomain,
  /** One record, `sender`: the sender of the workspace's e-mails. */
  mailSettings: normalizeMailSender,
  'pages/stats': normalizePageDayStats,
  /** One record, `settings`: when and how older posts are repeated. */
  evergreen: normalizeEvergreenSettings,
  /** Counts of published posts and sent e-mails, by month. */
  usage: toRecord,
  aiUsage: normalizeAiUsage,
  analytics: normalizeAnalyticsRecord,
  /** Chats with Ruvo. */
  managerThreads: normalizeThread,
  'managerThreads/messages': normalizeManagerMessage,
  /** Requests that Ruvo gets at set times. */
  managerRoutines: normalizeRoutine,
  /** Weekly plans of posts by Ruvo. */
  plans: normalizePlan,
  /** Has records such as `mailchimp`, whose normalisers are in `shared/apps/`. */
  integrations: toRecord,
  /** Bookings with the business, without the names of its customers. */
  bookings: normalizeBooking,
  /** The bookings and sales that each e-mail and each page has led to. */
  salesStats: normalizeSalesStat,
  apiKeys: normalizeApiKey,
}

const OUTSIDE_WORKSPACES = {
  workspaces: normalizeWorkspace,
  users: normalizeUserDoc,
  accessRequests: normalizeAccessRequest,
  academyProgress: normalizeAcademyProgress,
  academyHolders: normalizeAcademyHolder,
  /** One record, `signup`: whether new users need an operator's approval to create a workspace. */
  config: toRecord,
  /** People who left their address on Brindlemark's own website. */
  waitlist: toRecord,
  /** The operators, who run Brindlemark. */
  platformAdmins: toRecord,
  /** The operators' notes. */
  adminInbox: normalizeNote,
  /** Visitors' reports about landing pages, for example about phishing. */
  pageReports: toRecord,
}

/** Only the backend reads and writes these. */
type BackendOnlyCollection =
  /** Consent to e-mails, by a hash of the address. */
  | 'addressConsents'
  /** People who have signed up for the business's e-mails with a form. */
  | 'signUps'
  /** Opt-outs from automatic messages, kept after the contact was deleted. */
  | 'keptOptOuts'
  /** Runs of auto-replies with a contact. */
  | 'conversations/flowRuns'
  /** Comments under posts, and how auto-replies answered them. */
  | 'comments'
  /** The recipients who still wait for the e-mail. */
  | 'campaigns/waiting'
  /** One record for each recipient's mail. */
  | 'campaigns/mails'

  /** The sender and the footer of a sent e-mail. For an automation's e-mail, also each version of its content. */
  | 'campaigns/letter'
  /** Counts of a sent e-mail, such as its clicks. */
  | 'campaigns/tally'
  /** Members who may no longer answer. A job still has to unassign their conversations. */
  | 'formerAssignees'
  /** The published versions of pages. */
  | 'livePages'
  /** Requests to people outside the workspace to review posts. */
  | 'reviews'
  /** Internal records of the local services. Some are outside of workspaces, such as `localMails`. */
  | `local${string}`

export const RECORDS = { ...WRITTEN_BY_MEMBERS, ...WRITTEN_BY_BACKEND, ...OUTSIDE_WORKSPACES }

export type RecordName = keyof typeof RECORDS
export type RecordOf<Name extends RecordName> = ReturnType<(typeof RECORDS)[Name]>

export type CollectionName = Exclude<RecordName, keyof typeof OUTSIDE_WORKSPACES> | BackendOnlyCollection
