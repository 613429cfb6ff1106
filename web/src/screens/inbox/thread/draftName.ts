import type { ConversationRef } from '../../../data/inbox/conversationActions.ts'

/** What an answer that is being written is kept under. */
export const draftName = ({ wsId, conversationId }: ConversationRef): string =>
  `reply.${wsId}.${conversationId}`
