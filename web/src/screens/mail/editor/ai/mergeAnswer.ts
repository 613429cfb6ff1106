import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { isSame } from '../../../../../../shared/merging.ts'
import { mergeMail } from '../../../../components/mail/merging/mergeMail.ts'

interface Merged {
  /** Null if the member's changes since the request leave nothing to apply. */
  content: MailDocument | null
  hasConflict: boolean
}

/**
 * Applies the AI's changes to the newest version of the e-mail. Where they conflict with a member's changes since the
 * request, the member's version wins.
 */
export function mergeAnswer(
  sentMail: MailDocument,
  answerMail: MailDocument,
  newestMail: MailDocument,
): Merged {
  // Only normalised e-mails can be compared.
  const [sent, answer, newest] = [
    normalizeMail(sentMail),
    normalizeMail(answerMail),
    normalizeMail(newestMail),
  ]
  if (isSame(sent, newest)) return { content: answer, hasConflict: false }
  const { content, hasConflict } = mergeMail(sent, answer, newest, 'remote')
  return { content: isSame(content, newest) ? null : content, hasConflict }
}
