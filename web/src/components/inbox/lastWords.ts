import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { named } from '../../i18n/named.ts'
import type { T } from '../../i18n/useT.ts'

/** The newest message of a conversation as it stands under its person's name, who may not have written it. */
export const lastWords = (t: T, { lastMessage: { text = '', isOurs } }: Conversation): string =>
  isOurs ? named(t('inbox.you'), text) : text
