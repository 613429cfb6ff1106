/*
 * Defines how edits of an e-mail are merged, tidied and normalised, by giving the general content
 * rules the parts that are specific to e-mails.
 */
import { cleanCampaignName } from '../../../../../shared/mail/campaign.ts'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { combineFields } from '../../../../../shared/merging.ts'
import { type Combine, contentRules, mergeContent, type NamedContent } from '../../editing/contentRules.ts'
import { combineBlocks } from './mergeBlocks.ts'

export type MailEdit = NamedContent<MailDocument>

/**
 * The blocks are emptied in all three versions, so that `combineFields` sees no difference there.
 * `combineBlocks` merges them separately, with the same `pick`, and its result replaces the empty
 * list.
 */
const combineMail: Combine<MailDocument> = (before, mine, theirs, pick) => {
  const fields = combineFields(
    { ...before, blocks: [] },
    { ...mine, blocks: [] },
    { ...theirs, blocks: [] },
    pick,
  )
  return { ...fields, blocks: combineBlocks(before.blocks, mine.blocks, theirs.blocks, pick) }
}

/** The three-way merge of two people's changes to one e-mail. */
export const mergeMail = (
  before: MailDocument,
  mine: MailDocument,
  theirs: MailDocument,
  winner?: 'mine' | 'theirs',
) => mergeContent(combineMail, before, mine, theirs, winner)

export const MAIL_RULES = contentRules({
  combine: combineMail,
  tidyName: cleanCampaignName,
  normalize: normalizeMail,
  // Either a subject or one block is enough. Other fields, such as the language, don't count.
  hasContent: ({ subject, blocks }) => subject !== '' || blocks.length > 0,
})
