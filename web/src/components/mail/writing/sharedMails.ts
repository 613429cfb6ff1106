/*
 * Describes mail campaigns to code that edits shared records, by joining the mail rules and a
 * content reader to the functions that watch, read and change a campaign.
 */
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { changeCampaign, readCampaign, watchCampaign } from '../../../data/mail/campaigns.ts'
import { contentReader } from '../../editing/contentRules.ts'
import type { SharedRecords } from '../../editing/sharedRecords.ts'
import { MAIL_RULES, type MailEdit } from './mailEdit.ts'

export const SHARED_MAILS: SharedRecords<Campaign, MailEdit> = {
  rules: MAIL_RULES,
  reader: () => contentReader(normalizeMail),
  maySave: ({ status }) => status === 'draft',
  // Without content, or with content that has no subject, a campaign doesn't count as a mail.
  isOurs: ({ content }) => content?.subject !== undefined,
  pathOf: (wsId, id) => `/w/${wsId}/mail/${id}`,
  notFound: 'mail.editor.notFound',
  watch: watchCampaign,
  read: readCampaign,
  change: changeCampaign,
}
