import { serverOperation } from '../../services/serverOperation.ts'

/** What members do with a conversation. The thread shows it when the backend has written it. */

export interface ConversationRef {
  wsId: string
  conversationId: string
}

/** `attemptId` tells one answer from the next: a second try after a lost answer sends no second one. */
export const sendInboxMessage = serverOperation<ConversationRef & { text: string; attemptId: string }>(
  'sendInboxMessage',
  // A connection can hang for longer than anybody believes "Sending".
  { timeout: 20_000 },
)

export const markConversationRead = serverOperation<ConversationRef>('markConversationRead')

/** Switching auto-replies on also ends their pause. */
export const setConversationAutomation = serverOperation<ConversationRef & { enabled: boolean }>(
  'setConversationAutomation',
)

/** `uid` is a member's, or null for nobody. */
export const assignConversation = serverOperation<ConversationRef & { uid: string | null }>(
  'assignConversation',
)

export const setConversationStatus = serverOperation<ConversationRef & { status: 'open' | 'closed' }>(
  'setConversationStatus',
)

/** Closes the caller's own. */
export const closeAssignedConversations = serverOperation<{ wsId: string }, { closed?: number } | undefined>(
  'closeAssignedConversations',
)

export const tagConversation = serverOperation<ConversationRef & { add: string[]; remove: string[] }>(
  'tagConversation',
)

/** A null removes the field or the address; a missing `email` leaves it as it is. */
export const setConversationFields = serverOperation<
  ConversationRef & { fields: Record<string, unknown>; email?: string | null }
>('setConversationFields')

export const deleteContact = serverOperation<ConversationRef>('deleteContact')

/** Asks the person by e-mail whether the workspace may write to them. */
/** `knowsNo`: the member has read what speaks against it. */
export const requestEmailConsent = serverOperation<ConversationRef & { knowsNo?: boolean }>(
  'requestEmailConsent',
)

/** A member says that the person has agreed. */
export const attestEmailConsent = serverOperation<ConversationRef>('attestEmailConsent')

/** A member says that the person wants no e-mails; with `refuses` false, that they have not written so. */
export const attestEmailRefusal = serverOperation<ConversationRef & { refuses?: boolean }>(
  'attestEmailRefusal',
)
