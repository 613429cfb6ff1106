import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { mergeRecord, workspaceOf } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'
import { endWaits, waitingFlags } from './flowRun.ts'
import { isSaid } from './matchFlow.ts'
import { isTaken, messageWrites } from './sending.ts'
import { sendingObstacle } from './skips.ts'
import { flowTextsOf } from './texts.ts'

const STOP_WORDS = ['stop', 'stopp', 'unsubscribe', 'avregistrera']
const START_WORDS = ['start', 'starta']

/** Ends automatic messages for whoever writes STOP, and begins them again at START. Says whether it was that. */
export function heedOptOut(services: RecordServices, conversationPath: string, text: string): boolean {
  const { records } = services
  const workspace = workspaceOf(conversationPath)
  const conversation = normalizeConversation(records.get(conversationPath), '')
  const says = (words: string[]) => words.some((word) => isSaid(word, text))
  const optOut = says(STOP_WORDS)
  if (!optOut && !(conversation.optOut && says(START_WORDS))) return false
  if (optOut === Boolean(conversation.optOut)) return true

  const { optedOut, optedIn } = flowTextsOf(records, workspace)
  const canSay =
    !normalizeWorkspace(records.get(workspace), '').suspended &&
    !sendingObstacle(services, workspace, conversation) &&
    isTaken(services, conversationPath)
  const say = canSay ? [{ text: optOut ? optedOut : optedIn }] : []
  records.commit([
    ...endWaits(services, conversationPath),
    mergeRecord(conversationPath, { optOut, ...waitingFlags() }),
    ...messageWrites(services, conversationPath, conversation, say),
  ])
  return true
}
