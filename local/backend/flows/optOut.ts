import { recordPath } from '../../../shared/recordPath.ts'
import { mergeRecord, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Services } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { buildMessageWrites, findSendingObstacle } from './buildMessageWrites.ts'
import { buildWaitingFlags, buildWaitingRunStopWrites } from './flowRun.ts'
import { flowTextsOf } from './flowTexts.ts'
import { equalsPhrase } from './matchFlow.ts'

/**
 * Where the opt-out of a deleted contact is kept. If the same person writes to the same channel again, they get the
 * same conversation id, and are still opted out.
 */
export const keptOptOutPath = (conversationPath: string): string =>
  recordPath(workspaceOf(conversationPath), 'keptOptOuts', idInPath(conversationPath))

const STOP_WORDS = [
  'stop',
  'stopp',
  'unsubscribe',
  'avregistrera',
  'avsluta',
  'abmelden',
  'désabonner',
  'arrêter',
  'baja',
  'sair',
]
const START_WORDS = ['start', 'starta']

/** Handles a text that says only "STOP" or "START". Returns false for any other text. */
export function handleOptOut(services: Services, conversationPath: string, text: string): boolean {
  const { records } = services
  const workspace = workspaceOf(conversationPath)
  const conversation = records.readOrEmpty('conversations', conversationPath)
  const saysOnly = (words: string[]) => words.some((word) => equalsPhrase(word, text))
  const optOut = saysOnly(STOP_WORDS)
  if (optOut && conversation.optOut) return true
  if (!optOut && !(conversation.optOut && saysOnly(START_WORDS))) return false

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
  return true
}
