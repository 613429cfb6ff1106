import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { isSame } from '../../../../../../shared/merging.ts'
import { mergeMail } from '../../../../components/mail/writing/mailEdit.ts'

interface Merged {
  /** Null: nothing is left to change. */
  content: MailDocument | null
  /** Something of the answer had to be left out. */
  missed: boolean
}

/**
 * Lays what an answer has changed over the e-mail as it is by now. Where people have changed the same place since it
 * was sent, theirs stays.
 */
export function mergeAnswer(
  sentMail: MailDocument,
  answerMail: MailDocument,
  newestMail: MailDocument,
): Merged {
  // Sound ones alone can be compared.
  const [sent, answer, newest] = [
    normalizeMail(sentMail),
    normalizeMail(answerMail),
    normalizeMail(newestMail),
  ]
  if (isSame(sent, newest)) return { content: answer, missed: false }
  const { content, isContested } = mergeMail(sent, answer, newest, 'theirs')
  return { content: isSame(content, newest) ? null : content, missed: isContested }
}
