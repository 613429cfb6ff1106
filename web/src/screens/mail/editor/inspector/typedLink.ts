import { wholeAddress } from '../../../../../../shared/links.ts'
import { MAIL_LIMITS } from '../../../../../../shared/mail/document/mailDocument.ts'
import { wholeMailHref } from '../../../../../../shared/mail/document/mailValues.ts'
import type { MessageKey } from '../../../../i18n/messages.ts'

/** An address that was cut would lead somewhere else. */
const isTooLong = (typed: string): boolean => wholeAddress(typed).length > MAIL_LIMITS.href

/** The link that somebody means by what they typed, or an empty text where an e-mail can't lead there. */
export const linkOf = (typed: string): string => (isTooLong(typed) ? '' : wholeMailHref(typed))

/** With a blank in the middle, or of a kind that no e-mail leads to. Nothing typed after that makes it a link. */
const HOPELESS = /\S\s+\S|^(?!https?:|mailto:)[a-z][a-z\d+.-]*:[^\d]/i

/** Why it is no link. `isDone`: whoever typed it has gone on; before that, it may yet become one. */
export function linkFault(typed: string, isDone: boolean): MessageKey | undefined {
  const text = typed.trim()
  if (!text || linkOf(text)) return undefined
  if (isTooLong(text)) return 'mail.editor.linkLong'
  return isDone || HOPELESS.test(text) ? 'mail.editor.linkRefused' : undefined
}
