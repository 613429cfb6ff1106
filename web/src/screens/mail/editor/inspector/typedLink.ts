import { addMissingProtocol } from '../../../../../../shared/links.ts'
import { MAIL_LIMITS } from '../../../../../../shared/mail/document/mailDocument.ts'
import { completeMailHref } from '../../../../../../shared/mail/document/mailValues.ts'
import type { MessageKey } from '../../../../i18n/messages.ts'

/** Long links are refused, because a truncated URL would lead somewhere else. */
const isTooLong = (typed: string): boolean => addMissingProtocol(typed).length > MAIL_LIMITS.href

/** Completes a typed URL, for example "saga.se" to "https://saga.se". Empty if e-mails can't link to it. */
export const parseLink = (typed: string): string => (isTooLong(typed) ? '' : completeMailHref(typed))

/**
 * Matches texts that can't become a link, however the member goes on: they have a space inside, or a scheme that
 * e-mails can't use. The digits of a port, as in "saga.se:8080", are allowed.
 */
const NEVER_A_LINK = /\S\s+\S|^(?!https?:|mailto:)[a-z][a-z\d+.-]*:[^\d]/i

/** While somebody types (`isDone` is false), a text that may still become a link has no error. */
export function getLinkError(typed: string, isDone: boolean): MessageKey | undefined {
  const text = typed.trim()
  if (!text || parseLink(text)) return undefined
  if (isTooLong(text)) return 'mail.editor.linkLong'
  return isDone || NEVER_A_LINK.test(text) ? 'mail.editor.linkRefused' : undefined
}
