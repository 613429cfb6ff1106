import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { mergeRecord, patchRecord, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import {
  addressConsentPath,
  buildConsentBackupWrites,
  findAddressConsent,
  normalizeMailbox,
} from './addressConsent.ts'

/** The source `flow` means that the person typed the address in a chat. */
export function buildAddressChangeWrites(
  services: Services,
  conversationPath: string,
  conversation: Conversation,
  email: string | undefined,
  source: 'manual' | 'flow',
): Write[] {
  const workspace = workspaceOf(conversationPath)
  const changes: { path: string[]; value: unknown }[] = [{ path: ['email'], value: email }]
  // In a chat, anybody can type somebody else's address, so its owner has to confirm it.
  const isClaim = (email && source === 'flow') || undefined
  // Another spelling of the same mailbox keeps its consent.
  if (normalizeMailbox(email) === normalizeMailbox(conversation.email)) {
    // If a member enters the address, its owner no longer has to confirm it.
    if (!isClaim) changes.push({ path: ['isClaim'], value: undefined })
    return [patchRecord(conversationPath, changes)]
  }
  const { emailSource, emailConsent } = email ? findInitialConsent(services, workspace, email) : {}
  const { status, refusedBefore, leftOut, mayRefuse } = conversation.emailConsent
  // The opt-out of the old address does not unsubscribe the new one. Members see a warning instead.
  const hasRefused = status === 'unsubscribed' || refusedBefore
  const warnings = {
    ...(hasRefused && { refusedBefore: true }),
    ...(leftOut !== undefined && { leftOut }),
    ...(mayRefuse && { mayRefuse }),
  }
  const hasWarnings = Object.keys(warnings).length > 0
  changes.push(
    { path: ['emailSource'], value: email && (emailSource ?? source) },
    { path: ['emailConsent'], value: hasWarnings ? { ...emailConsent, ...warnings } : emailConsent },
    { path: ['isClaim'], value: isClaim },
    { path: ['unproven'], value: undefined },
  )
  const leftOutAt = new Date(services.clock.now())
  return [
    patchRecord(conversationPath, changes),
    ...buildConsentBackupWrites(services, workspace, conversation),
    ...(email && hasWarnings ? [mergeRecord(addressConsentPath(workspace, email), { leftOutAt })] : []),
  ]
}

function findInitialConsent(services: Services, workspace: string, email: string) {
  const { status, blocked, emailSource } = findAddressConsent(services, workspace, email)
  return { emailSource, emailConsent: { status: status === 'confirmed' ? undefined : status, blocked } }
}
