import { DAY_MS } from '../../../shared/durations.ts'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord, patchRecord, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Services } from '../../services.ts'
import { standingOf } from '../../standing.ts'
import { consentWrites, notePathOf } from '../inbox/addressConsent.ts'
import { tellOfWaiting } from '../inbox/notices.ts'
import { endWaits, waitingFlags } from './flowRun.ts'
import { flowTextsOf } from './flowTexts.ts'
import { mayRefuseEmails, readWish, refusesEmails } from './optOutWords.ts'
import { sendingObstacle, sendWrites } from './sendMessages.ts'

/**
 * The record that keeps an opt-out after the contact was deleted. The same person on the same channel gets the same
 * conversation id again, and the id does not reveal who they are.
 */
export const keptOptOutPath = (conversationPath: string): string =>
  pathIn(workspaceOf(conversationPath), 'keptOptOuts', idInPath(conversationPath))

/** Unsubscribes the contact from e-mails. If the message is ambiguous or the address unverified, a member decides. */
function endEmails(
  services: Services,
  conversationPath: string,
  conversation: Conversation,
  isPlain: boolean,
): void {
  const { email, isClaim, emailConsent } = conversation
  const isAsked = !isPlain || isClaim
  if (emailConsent.status === 'unsubscribed') return
  if (isPlain && email && !isClaim) {
    const note = notePathOf(workspaceOf(conversationPath), email)
    services.records.commit(consentWrites(services, note, 'unsubscribed'))
    return
  }
  services.records.commit([
    patchRecord(conversationPath, [
      { path: ['needsHuman'], value: true },
      // Also keeps an address that the contact gets later from being subscribed by an older import.
      ...(isAsked ? [{ path: ['emailConsent', 'mayRefuse'], value: true }] : []),
      ...(isPlain && !email ? [{ path: ['emailConsent', 'refusedBefore'], value: true }] : []),
    ]),
  ])
  tellOfWaiting(services, workspaceOf(conversationPath), conversation.id)
}

/**
 * Ends automatic messages after STOP, and resumes them after START. If a text may mean STOP, they pause for a week and
 * a member decides. Returns true if the text needs no other answer, false if a member has to read it, such as a no to
 * e-mails, and undefined if it has nothing to do with opting out.
 */
export function heedOptOut(services: Services, conversationPath: string, text: string): boolean | undefined {
  const { records } = services
  const workspace = workspaceOf(conversationPath)
  const conversation = records.readOrEmpty('conversations', conversationPath)
  const isAboutEmails = refusesEmails(text)
  if (isAboutEmails || mayRefuseEmails(text))
    endEmails(services, conversationPath, conversation, isAboutEmails)
  const { wish, saysMore } = readWish(text)
  if (wish === 'maybeStop') {
    const until = services.clock.now() + 7 * DAY_MS
    const automationPausedUntil = new Date(Math.max(until, timestampMs(conversation.automationPausedUntil)))
    records.commit([mergeRecord(conversationPath, { automationPausedUntil })])
    return false
  }
  const optOut = wish === 'stop'
  if (!wish || (wish === 'start' && !conversation.optOut)) return isAboutEmails ? false : undefined
  if (optOut === Boolean(conversation.optOut)) return !saysMore

  const { optedOut, optedIn } = flowTextsOf(records, workspace)
  const canSay =
    !standingOf(records, workspace).isSuspended && !sendingObstacle(services, conversationPath, conversation)
  const say = canSay ? [{ text: optOut ? optedOut : optedIn }] : []
  records.commit([
    ...endWaits(services, conversationPath),
    mergeRecord(conversationPath, { optOut, ...waitingFlags() }),
    ...(optOut ? [] : [{ path: keptOptOutPath(conversationPath), delete: true as const }]),
    ...sendWrites(services, conversationPath, conversation, say),
  ])
  return !saysMore
}
