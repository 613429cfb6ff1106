import type { InboxMessage } from '../../../../../shared/inbox/conversation.ts'
import { knownText } from '../../../i18n/knownText.ts'
import type { T } from '../../../i18n/useT.ts'

/** Falls back to the stored text if the code has no translation. */
export function systemLineText(
  { code = '', text, deleted }: Pick<InboxMessage, 'code' | 'text' | 'deleted'>,
  t: T,
): string {
  return deleted ? t('inbox.unsent') : knownText(t, `inbox.system.${code}`, text || code)
}

export function skipReasonText(code: string, t: T): string {
  const reason = code.replace(/^skipped_/, '')
  return knownText(t, `inbox.reason.${reason}`, reason.replaceAll('_', ' '))
}

/** `isDescription` is true if the text describes the message in our own words, such as 'Tapped "Prices"'. */
export function messageText(message: InboxMessage, t: T): { text: string; isDescription: boolean } {
  const { deleted, kind, text = '', referral } = message
  if (deleted) return { text: t('inbox.unsent'), isDescription: true }
  if (kind === 'postback') return { text: t('inbox.tapped', { label: text }), isDescription: true }
  if (kind === 'referral')
    return { text: t('inbox.referral', { ref: referral.ref ?? '' }), isDescription: true }
  return { text, isDescription: false }
}

/** The reasons why a message was not delivered, by the platform's error code. */
const NOT_DELIVERED = {
  131047: 'inbox.notDeliveredWindow',
  131026: 'inbox.notDeliveredNumber',
} as const

export const notDeliveredText = (code: number | undefined, t: T): string =>
  t(NOT_DELIVERED[code as keyof typeof NOT_DELIVERED] ?? 'inbox.notDelivered')
