import type { ConversationRef } from '../../../data/inbox/conversationActions.ts'

/** The storage key of the draft for a conversation. */
export const replyDraftName = ({ wsId, conversationId }: ConversationRef): string =>
  `reply.${wsId}.${conversationId}`
