/*
 * Describes campaigns to the shared editing code: how to recognise, read, merge and save them, and
 * where each one is opened.
 */
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { changeCampaign, readCampaign, watchCampaign } from '../../../data/mail/campaigns.ts'
import { createContentReader } from '../../editing/contentRules.ts'
import type { SharedRecords } from '../../editing/sharedRecords.ts'
import { MAIL_MERGE_RULES, type MailEdit } from './mergeMail.ts'

export const SHARED_MAILS: SharedRecords<Campaign, MailEdit> = {
  rules: MAIL_MERGE_RULES,
  // Each call makes a reader of its own, so two editors don't share one.
  createReader: () => createContentReader(normalizeMail),
  // Depends on the record's current status, so saving ends once the campaign is no longer a draft.
  canSave: ({ status }) => status === 'draft',
  // The browser's storage also holds unsaved landing pages. They have `content` too, but no subject.
  isOfThisKind: ({ content }) => content?.subject !== undefined,
  pathOf: (wsId, id) => `/w/${wsId}/mail/${id}`,
  notFoundText: 'mail.editor.notFound',
  watch: watchCampaign,
  read: readCampaign,
  save: changeCampaign,
}
