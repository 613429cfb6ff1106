import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { combineFields, isSame, keepMine, takeArrived } from '../../../../../shared/merging.ts'
import type { EditRules } from '../../editing/editRules.ts'
import { mergeBlocks } from './mergeBlocks.ts'

/** What somebody writes on. The e-mail is always a sound one. */
export interface MailEdit {
  name: string
  content: MailDocument
}

/** Lays what `mine` has changed since `before` over what the e-mail is by now: block by block, and line by line. */
export function mergeContent(before: MailDocument, mine: MailDocument, now: MailDocument): MailDocument {
  const merged = combineFields(before, mine, now, keepMine)
  if (merged.blocks !== mine.blocks || mine.blocks === now.blocks) return merged
  return { ...merged, blocks: mergeBlocks(before.blocks, mine.blocks, now.blocks, true).merged }
}

/** Two people may write on one e-mail. Where both change the same block or line, the last one counts. */
export const MAIL_RULES: EditRules<MailEdit> = {
  empty: { name: '', content: normalizeMail({}) },
  hasContent: ({ name, content }) => name !== '' || content.subject !== '' || content.blocks.length > 0,
  merge: (before, mine, theirs) => ({
    name: keepMine(before.name, mine.name, theirs.name),
    content: mergeContent(before.content, mine.content, theirs.content),
  }),
  commonGround: (before, sent, stored) => ({
    name: takeArrived(before.name, sent.name, stored.name),
    content: combineFields(before.content, sent.content, stored.content, takeArrived),
  }),
  isContested(before, mine, theirs) {
    const linesOf = ({ name, content: { subject, preheader } }: MailEdit) => [name, subject, preheader]
    const [old, own, others] = [linesOf(before), linesOf(mine), linesOf(theirs)]
    const isLine = old.some(
      (line, index) => own[index] !== line && others[index] !== line && own[index] !== others[index],
    )
    return isLine || mergeBlocks(before.content.blocks, mine.content.blocks, theirs.content.blocks).missed
  },
}

/** A stored e-mail may be one whose blocks have no ids yet: the same one has the same ids each time. */
export function mailEditReader(): (campaign: Campaign) => MailEdit {
  let last: { stored: unknown; content: MailDocument } | undefined
  return ({ name, content: stored }) => {
    if (!last || !isSame(last.stored, stored)) last = { stored, content: normalizeMail(stored) }
    return { name, content: last.content }
  }
}
