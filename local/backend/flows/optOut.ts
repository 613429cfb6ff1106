import { DAY_MS } from '../../../shared/durations.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, patchRecord, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Services } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { addressConsentPath, buildConsentWrites } from '../inbox/addressConsent.ts'
import { notifyMembersOfWaiting } from '../inbox/notices.ts'
import { buildMessageWrites, findSendingObstacle } from './buildMessageWrites.ts'
import { buildWaitingFlags, buildWaitingRunStopWrites } from './flowRun.ts'
import { flowTextsOf } from './flowTexts.ts'
import { mayRefuseEmails, parseOptOut, refusesEmails } from './optOutWords.ts'

/**
 * Where the opt-out of a deleted contact is kept. If the same person writes to the same channel again, they get the
 * same conversation id, and are still opted out.
 */
export const keptOptOutPath = (conversationPath: string): string =>
  recordPath(workspaceOf(conversationPath), 'keptOptOuts', idInPath(conversationPath))

function unsubscribeFromEmails(
  services: Services,
  conversationPath: string,
  conversation: Conversation,
  isExplicit: boolean,
): void {
  const { email, isClaim, emailConsent } = conversation
  const needsDecision = !isExplicit || isClaim
  if (emailConsent.status === 'unsubscribed') return
  if (isExplicit && email && !isClaim) {
    const consentPath = addressConsentPath(workspaceOf(conversationPath), email)
    services.records.commit(buildConsentWrites(services, consentPath, 'unsubscribed'))
    return
  }
  services.records.commit([
    patchRecord(conversationPath, [
      { path: ['needsHuman'], value: true },
      ...(needsDecision ? [{ path: ['emailConsent', 'mayRefuse'], value: true }] : []),
      ...(isExplicit && !email ? [{ path: ['emailConsent', 'refusedBefore'], value: true }] : []),
    ]),
  ])
  notifyMembersOfWaiting(services, workspaceOf(conversationPath), conversation.id)
}

/**
 * Handles a contact's text such as "STOP". Returns true if the text needs no other answer, false if a member may have
 * to read it, and undefined if an auto-reply may still answer it.
 */
export function handleOptOut(
  services: Services,
  conversationPath: string,
  text: string,
): boolean | undefined {
  const { records } = services
  const workspace = workspaceOf(conversationPath)
  const conversation = records.readOrEmpty('conversations', conversationPath)
  const mayBeAboutEmailConsent = refusesEmails(text)
  if (mayBeAboutEmailConsent || mayRefuseEmails(text))
    unsubscribeFromEmails(services, conversationPath, conversation, mayBeAboutEmailConsent)
  const { intent, saysMore } = parseOptOut(text)
  if (intent === 'maybeStop') {
    const until = services.clock.now() + 7 * DAY_MS
    const automationPausedUntil = new Date(Math.max(until, timestampMs(conversation.automationPausedUntil)))
    records.commit([mergeRecord(conversationPath, { automationPausedUntil })])
    return false
  }
  const optOut = intent === 'stop'
  if (!intent || (intent === 'start' && !conversation.optOut))
    return mayBeAboutEmailConsent ? false : undefined
  if (optOut === Boolean(conversation.optOut)) return !saysMore

  const { optedOut, optedIn } = flowTextsOf(records, workspace)
  const canConfirm =
    !getWorkspaceFlags(records, workspace).isSuspended &&
    !findSendingObstacle(services, conversationPath, conversation)
  const confirmation = canConfirm ? [{ text: optOut ? optedOut : optedIn }] : []
  records.commit([
    ...buildWaitingRunStopWrites(services, conversationPath),
    mergeRecord(conversationPath, { optOut, ...buildWaitingFlags() }),
    ...(optOut ? [] : [{ path: keptOptOutPath(conversationPath), delete: true as const }]),
    ...buildMessageWrites(services, conversationPath, conversation, confirmation),
  ])
  return !saysMore
}
