/*
 * Builds the in-app address that opens one conversation in the inbox, with the conversation's id
 * escaped for the query string.
 */
import type { ConversationRef } from '../../../data/inbox/conversationActions.ts'

export const threadPath = ({ wsId, conversationId }: ConversationRef): string =>
  `/w/${wsId}/inbox?c=${encodeURIComponent(conversationId)}`
