import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { mergeRecord, workspaceOf } from '../../documents/records.ts'
import { idOf } from '../../documents/store.ts'
import type { RecordServices } from '../../services.ts'
import { standingOf } from '../../standing.ts'
import { endWaits, waitingFlags } from './flowRun.ts'
import { isTaken, messageWrites } from './sending.ts'
import { sendingObstacle } from './skips.ts'
import { readWish } from './stopWords.ts'
import { flowTextsOf } from './texts.ts'

/**
 * That somebody wanted no automatic messages when their contact was deleted. The same person on the same channel has the
 * same id again, which tells nobody who they are.
 */
export const keptOptOutPath = (conversationPath: string): string =>
  `${workspaceOf(conversationPath)}/keptOptOuts/${idOf(conversationPath)}`

/**
 * Ends automatic messages for whoever writes STOP, and begins them again at START. Says whether that sees to them:
 * they may have written more than that. Undefined when they wrote neither.
 */
export function heedOptOut(
  services: RecordServices,
  conversationPath: string,
  text: string,
): boolean | undefined {
  const { records } = services
  const workspace = workspaceOf(conversationPath)
  const conversation = normalizeConversation(records.get(conversationPath), '')
  const { wish, saysMore } = readWish(text)
  const optOut = wish === 'stop'
  if (!wish || (wish === 'start' && !conversation.optOut)) return undefined
  if (optOut === Boolean(conversation.optOut)) return !saysMore

  const { optedOut, optedIn } = flowTextsOf(records, workspace)
  const canSay =
    !standingOf(records, workspace).isSuspended &&
    !sendingObstacle(services, workspace, conversation) &&
    isTaken(services, conversationPath)
  const say = canSay ? [{ text: optOut ? optedOut : optedIn }] : []
  records.commit([
    ...endWaits(services, conversationPath),
    mergeRecord(conversationPath, { optOut, ...waitingFlags() }),
    ...(optOut ? [] : [{ path: keptOptOutPath(conversationPath), delete: true as const }]),
    ...messageWrites(services, conversationPath, conversation, say),
  ])
  return !saysMore
}
