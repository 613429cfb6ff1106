import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { combineFields, contentText, keepMine, type PickOne } from '../../../../../shared/merging.ts'
import { isSame } from '../../../utils/isSame.ts'
import type { EditRules } from '../../editing/editRules.ts'
import { combineBlocks } from './mergeBlocks.ts'

/** What somebody writes on. The e-mail is always a sound one. */
export interface MailEdit {
  name: string
  content: MailDocument
}

function combineContent(
  before: MailDocument,
  mine: MailDocument,
  theirs: MailDocument,
  pick: PickOne,
): MailDocument {
  const fields = combineFields(
    { ...before, blocks: [] },
    { ...mine, blocks: [] },
    { ...theirs, blocks: [] },
    pick,
  )
  return { ...fields, blocks: combineBlocks(before.blocks, mine.blocks, theirs.blocks, pick) }
}

/**
 * Lays what `mine` has changed since `before` over what the e-mail is by now, block by block and line by line.
 * `isContested` tells that both have changed the same one. What somebody has written on is never deleted.
 */
export function mergeContent(
  before: MailDocument,
  mine: MailDocument,
  theirs: MailDocument,
  winner: 'mine' | 'theirs' = 'mine',
): { content: MailDocument; isContested: boolean } {
  let isContested = false
  const pick: PickOne = (old, own, others) => {
    if (isSame(own, old)) return others
    if (isSame(others, old) || isSame(own, others)) return own
    isContested = true
    return winner === 'mine' && own !== undefined ? own : others
  }
  return { content: combineContent(before, mine, theirs, pick), isContested }
}

const arrived: PickOne = (before, sent, stored) => (isSame(sent, stored) ? sent : before)

/** Two people may write on one e-mail. Where both change the same block or line, the last one counts. */
export const MAIL_RULES: EditRules<MailEdit> = {
  empty: { name: '', content: normalizeMail({}) },
  hasContent: ({ name, content }) => name !== '' || content.subject !== '' || content.blocks.length > 0,
  merge: (before, mine, theirs) => ({
    name: keepMine(before.name, mine.name, theirs.name),
    content: mergeContent(before.content, mine.content, theirs.content).content,
  }),
  commonGround: (before, sent, stored) => ({
    name: arrived(before.name, sent.name, stored.name),
    content: combineContent(before.content, sent.content, stored.content, arrived),
  }),
  isContested: (before, mine, theirs) =>
    (before.name !== mine.name && before.name !== theirs.name && mine.name !== theirs.name) ||
    mergeContent(before.content, mine.content, theirs.content).isContested,
}

/** A stored e-mail may be one whose blocks have no ids yet: the same one has the same ids each time. */
export function mailEditReader(): (campaign: Campaign) => MailEdit {
  let last: { stored: unknown; content: MailDocument } | undefined
  return ({ name, content: stored }) => {
    if (!last || contentText(last.stored) !== contentText(stored))
      last = { stored, content: normalizeMail(stored) }
    return { name, content: last.content }
  }
}
