import type { ConversationRef } from '../../../data/inbox/conversationActions.ts'

export const replyDraftKey = ({ wsId, conversationId }: ConversationRef): string =>
  `reply.${wsId}.${conversationId}`
