import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { mergeRecord, patchRecord, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { consentOf, farewellWrites, mailboxOf, notePathOf } from './addressConsent.ts'

/** Gives a contact another address, or none. `source` tells who has supplied it. */
export function addressWrites(
  services: Services,
  conversationPath: string,
  conversation: Conversation,
  email: string | undefined,
  source: 'manual' | 'flow',
): Write[] {
  const workspace = workspaceOf(conversationPath)
  const changes: { path: string[]; value: unknown }[] = [{ path: ['email'], value: email }]
  // Anybody can type anybody's address in a chat; a member knows whose it is.
  const isClaim = (email && source === 'flow') || undefined
  // The same address, only written differently, keeps what was answered for it.
  if (mailboxOf(email) === mailboxOf(conversation.email)) {
    if (!isClaim) changes.push({ path: ['isClaim'], value: undefined })
    return [patchRecord(conversationPath, changes)]
  }
  const { emailSource, emailConsent } = email ? standingOf(services, workspace, email) : {}
  const { status, refusedBefore, leftOut, mayRefuse } = conversation.emailConsent
  // The address may have been somebody else's, so their no is only told, and stands against older lists.
  const hasRefused = status === 'unsubscribed' || refusedBefore
  const told = {
    ...(hasRefused && { refusedBefore: true }),
    ...(leftOut !== undefined && { leftOut }),
    ...(mayRefuse && { mayRefuse }),
  }
  const isTold = Object.keys(told).length > 0
  changes.push(
    { path: ['emailSource'], value: email && (emailSource ?? source) },
    { path: ['emailConsent'], value: isTold ? { ...emailConsent, ...told } : emailConsent },
    { path: ['isClaim'], value: isClaim },
    { path: ['unproven'], value: undefined },
  )
  const leftOutAt = new Date(services.clock.now())
  return [
    patchRecord(conversationPath, changes),
    ...farewellWrites(services, workspace, conversation),
    ...(email && isTold ? [mergeRecord(notePathOf(workspace, email), { leftOutAt })] : []),
  ]
}

/**
 * A new address starts without consent, but not without what its person has refused, or was asked, nor as a member's
 * where its person gave it.
 */
function standingOf(services: Services, workspace: string, email: string) {
  const { status, blocked, emailSource } = consentOf(services, workspace, email)
  return { emailSource, emailConsent: { status: status === 'confirmed' ? undefined : status, blocked } }
}
