/*
 * Connects campaigns to the autosaving editor: the merge rules come from `mergeMail.ts`, and
 * reading and writing go through the campaign data functions.
 */
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import { joinNonEmpty, mailBlockText } from '../../../../../shared/mail/render/plainText.ts'
import { saveCampaignContent, watchCampaign } from '../../../data/mail/campaigns.ts'
import type { AutosavedRecords } from '../../editing/autosavedRecords.ts'
import { MAIL_MERGE_RULES, type MailEdit } from './mergeMail.ts'

/**
 * Serves both `canEdit` and `savesItself`, so a campaign that leaves draft loses both together.
 */
const isDraft = ({ status }: Campaign) => status === 'draft'

export const MAIL_RECORDS: AutosavedRecords<Campaign, MailEdit> = {
  ...MAIL_MERGE_RULES,
  kind: 'mail',
  canEdit: isDraft,
  savesItself: isDraft,
  // Blocks inside the text are separated by a blank line, and empty parts leave none behind.
  toText: ({ name, content: { subject, preheader, blocks } }) =>
    joinNonEmpty([name, subject, preheader, ...blocks.map((block) => mailBlockText(block, {}))], '\n\n'),
  notFoundText: 'mail.editor.notFound',
  watch: watchCampaign,
  save: ({ wsId, id }, { name, content }, stored) => saveCampaignContent(wsId, id, content, { name, stored }),
}
