import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'
import type { T } from '../../i18n/useT.ts'

/** The text of the last message, such as "You: See you at 9" if the workspace wrote it. */
export const formatLastMessage = (t: T, { lastMessage: { text = '', isOurs } }: Conversation): string =>
  isOurs ? formatNameAndValue(t('inbox.you'), text) : text
