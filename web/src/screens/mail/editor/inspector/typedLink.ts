import { addMissingProtocol } from '../../../../../../shared/links.ts'
import { MAIL_LIMITS } from '../../../../../../shared/mail/document/mailDocument.ts'
import { completeMailHref } from '../../../../../../shared/mail/document/mailValues.ts'
import type { MessageKey } from '../../../../i18n/messages.ts'

/** Long links are refused, because a truncated URL would lead somewhere else. */
const isTooLong = (typed: string): boolean => addMissingProtocol(typed).length > MAIL_LIMITS.href

/** Completes a typed URL, for example "saga.se" to "https://saga.se". Empty if e-mails can't link to it. */
export const parseLink = (typed: string): string => (isTooLong(typed) ? '' : completeMailHref(typed))

/**
 * Matches a text with a space inside, or with a scheme that e-mails can't use, as in "ftp://saga.se". A port, as in
 * "saga.se:8080", is no scheme.
 */
const NEVER_A_LINK = /\S\s+\S|^(?!https?:|mailto:)[a-z][a-z\d+.-]*:[^\d]/i

/** While somebody types (`isDone` is false), a text that may still become a link has no error. */
export function getLinkError(typed: string, isDone: boolean): MessageKey | undefined {
  const text = typed.trim()
  if (!text || parseLink(text)) return undefined
  if (isTooLong(text)) return 'mail.editor.linkLong'
  return isDone || NEVER_A_LINK.test(text) ? 'mail.editor.linkRefused' : undefined
}
