import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { patchFields, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { findAddressConsent, normalizeMailbox } from './addressConsent.ts'

/** The source `flow` means that the person typed the address in a chat. */
export function buildAddressChangeWrites(
  services: Services,
  conversationPath: string,
  conversation: Conversation,
  email: string | undefined,
  source: 'manual' | 'flow',
): Write[] {
  // In a chat, anybody can type somebody else's address, so its owner has to confirm it.
  const isClaim = (email && source === 'flow') || undefined
  // Another spelling of the same mailbox keeps its consent.
  if (normalizeMailbox(email) === normalizeMailbox(conversation.email)) {
    // If a member enters the address, its owner no longer has to confirm it.
    return [patchFields(conversationPath, isClaim ? { email } : { email, isClaim })]
  }
  const emailConsent = email && findAddressConsent(services, workspaceOf(conversationPath), email)
  return [patchFields(conversationPath, { email, emailSource: email && source, emailConsent, isClaim })]
}
