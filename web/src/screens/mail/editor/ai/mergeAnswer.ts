import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { mergeBlocks } from '../../../../components/mail/writing/mergeBlocks.ts'

interface Merged {
  /** Null: nothing is left to change. */
  content: MailDocument | null
  /** Something of the answer had to be left out. */
  missed: boolean
}

/**
 * Lays what an answer has changed over the e-mail as it is by now. Where people have changed the same place since it
 * was sent, theirs stays. Columns are one place.
 */
export function mergeAnswer(sentMail: MailDocument, answer: MailDocument, newestMail: MailDocument): Merged {
  // The fields of all three stand in the same order then, and can be compared.
  const [sent, newest] = [normalizeMail(sentMail), normalizeMail(newestMail)]
  if (isSame(sent, newest)) return { content: answer, missed: false }
  const heads = mergeFields(headOf(sent), headOf(answer), headOf(newest))
  const themes = mergeFields(sent.theme, answer.theme, newest.theme)
  const blocks = mergeBlocks(sent.blocks, answer.blocks, newest.blocks)
  const content = { ...newest, ...heads.merged, theme: themes.merged, blocks: blocks.merged }
  return {
    content: isSame(content, newest) ? null : content,
    missed: heads.missed || themes.missed || blocks.missed,
  }
}

const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other)

const headOf = ({ subject, preheader, lang }: MailDocument) => ({ subject, preheader, lang })

function mergeFields<Fields extends object>(sent: Fields, answer: Fields, newest: Fields) {
  const merged = { ...newest }
  let missed = false
  for (const field of Object.keys(newest) as (keyof Fields)[]) {
    if (answer[field] === sent[field] || answer[field] === newest[field]) continue
    if (newest[field] === sent[field]) merged[field] = answer[field]
    else missed = true
  }
  return { merged, missed }
}
