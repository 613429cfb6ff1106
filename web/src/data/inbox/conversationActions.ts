/*
 * Turns operation names into functions when the module loads, by handing each name to
 * `serverOperation`. It also passes on the `ConversationRef` type, so that the reply modules
 * beside it can take both from here.
 */
import { serverOperation } from '../../services/serverOperation.ts'

export type { ConversationRef } from '../../../../shared/inbox/operations.ts'

/**
 * The reply outbox passes the reply's own id as `attemptId`, the same at every retry.
 */
export const sendInboxMessage = serverOperation('sendInboxMessage')
export const markConversationRead = serverOperation('markConversationRead')
export const setConversationAutomation = serverOperation('setConversationAutomation')
export const assignConversation = serverOperation('assignConversation')
export const setConversationStatus = serverOperation('setConversationStatus')
export const closeAssignedConversations = serverOperation('closeAssignedConversations')
export const tagConversation = serverOperation('tagConversation')
export const setConversationFields = serverOperation('setConversationFields')
export const deleteContact = serverOperation('deleteContact')
export const requestEmailConsent = serverOperation('requestEmailConsent')
export const attestEmailConsent = serverOperation('attestEmailConsent')
