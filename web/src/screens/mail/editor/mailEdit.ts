import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { combineFields, isSame, keepMine, type PickOne, takeArrived } from '../../../../../shared/merging.ts'
import type { EditRules } from '../../../components/editing/editRules.ts'

/** What somebody writes on. The e-mail is always a sound one. */
export interface MailEdit {
  name: string
  content: MailDocument
}

const combine = (one: MailEdit, other: MailEdit, third: MailEdit, pick: PickOne): MailEdit => ({
  name: pick(one.name, other.name, third.name),
  content: combineFields(one.content, other.content, third.content, pick),
})

/** Two people may write on one e-mail. Where both change the same, the last one counts. */
export const MAIL_RULES: EditRules<MailEdit> = {
  empty: { name: '', content: normalizeMail({}) },
  hasContent: ({ name, content }) => name !== '' || content.subject !== '' || content.blocks.length > 0,
  merge: (before, mine, theirs) => combine(before, mine, theirs, keepMine),
  commonGround: (before, sent, stored) => combine(before, sent, stored, takeArrived),
  isContested(before, mine, theirs) {
    const isBoth: PickOne = (old, own, other) =>
      (!isSame(old, own) && !isSame(old, other) && !isSame(own, other)) as typeof old
    const { name, content } = combine(before, mine, theirs, isBoth)
    return [name, ...Object.values(content)].includes(true)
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
