import type { ConversationRef } from '../../../data/inbox/conversationActions.ts'

/** What an answer that is being written is kept under. */
export const replyDraftName = ({ wsId, conversationId }: ConversationRef): string =>
  `reply.${wsId}.${conversationId}`
