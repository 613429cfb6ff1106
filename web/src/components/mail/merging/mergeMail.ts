/*
 * Defines how two edited versions of an e-mail become one, both for a direct merge and as rules
 * for the editors.
 */
import { cleanCampaignName } from '../../../../../shared/mail/campaign.ts'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { mergeFields } from '../../../../../shared/merging.ts'
import {
  createContentRules,
  type MergeParts,
  mergeContent,
  type NamedContent,
} from '../../editing/contentRules.ts'
import { mergeBlocks } from './mergeBlocks.ts'

export type MailEdit = NamedContent<MailDocument>

/**
 * Blocks are emptied for the field merge, because `mergeBlocks` matches them by id and would
 * otherwise compete with a comparison of whole lists. Both steps share `pick`, so the same choice
 * settles fields and blocks.
 */
const mergeParts: MergeParts<MailDocument> = (base, local, remote, pick) => {
  const fields = mergeFields(
    { ...base, blocks: [] },
    { ...local, blocks: [] },
    { ...remote, blocks: [] },
    pick,
  )
  return { ...fields, blocks: mergeBlocks(base.blocks, local.blocks, remote.blocks, pick) }
}

export const mergeMail = (
  base: MailDocument,
  local: MailDocument,
  remote: MailDocument,
  winner?: 'local' | 'remote',
) => mergeContent(mergeParts, base, local, remote, winner)

export const MAIL_MERGE_RULES = createContentRules({
  mergeParts,
  normalizeName: cleanCampaignName,
  normalize: normalizeMail,
})
