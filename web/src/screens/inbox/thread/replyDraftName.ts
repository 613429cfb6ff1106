import type { ConversationRef } from '../../../data/inbox/conversationActions.ts'

export const replyDraftName = ({ wsId, conversationId }: ConversationRef): string =>
  `reply.${wsId}.${conversationId}`
