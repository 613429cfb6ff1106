/*
 * Builds the in-app path that opens a conversation in its inbox.
 */
import type { ConversationRef } from './conversationActions.ts'

export const threadPath = ({ wsId, conversationId }: ConversationRef): string =>
  `/w/${wsId}/inbox?c=${encodeURIComponent(conversationId)}`
