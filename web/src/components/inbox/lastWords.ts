import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { named } from '../../i18n/named.ts'
import type { T } from '../../i18n/useT.ts'

/** The text of the last message, such as "You: See you at 9" if the workspace wrote it. */
export const lastWords = (t: T, { lastMessage: { text = '', isOurs } }: Conversation): string =>
  isOurs ? named(t('inbox.you'), text) : text
