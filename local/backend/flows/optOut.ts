import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { mergeRecord, workspaceOf } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'
import { standingOf } from '../../standing.ts'
import { endWaits, waitingFlags } from './flowRun.ts'
import { wordsOf } from './matchFlow.ts'
import { isTaken, messageWrites } from './sending.ts'
import { sendingObstacle } from './skips.ts'
import { flowTextsOf } from './texts.ts'

/** In any language: whoever wants out need not know which one a business has chosen. */
const STOP_WORDS =
  'stop stopp sluta unsubscribe avregistrera abmelden désabonner désinscrire descadastrar'.split(' ')
const START_WORDS = ['start', 'starta']

/** What people add to them. Any other word makes a sentence of it, such as "Don't stop" or "I will stop by". */
const ADDED_WORDS = new Set(
  (
    'please pls plz thanks thank you now all the these messages message me sending messaging texting ' +
    'snälla tack vänligen nu alla dessa meddelanden mig skicka skriva ' +
    'bitte danke jetzt nachrichten mich von den merci me s il vous plaît por favor gracias obrigado obrigada ' +
    'quiero quero'
  ).split(' '),
)

/** Whether a message says one of these words, and nothing else that matters. */
function isCommand(words: string[], text: string): boolean {
  const said =
    wordsOf(text)
      .replace(/d(?:ar|a|ad)me de baja/, 'unsubscribe')
      .match(/[\p{L}\p{N}]+/gu) ?? []
  return (
    said.some((word) => words.includes(word)) &&
    said.every((word) => words.includes(word) || ADDED_WORDS.has(word))
  )
}

/** Ends automatic messages for whoever writes STOP, and begins them again at START. Says whether it was that. */
export function heedOptOut(services: RecordServices, conversationPath: string, text: string): boolean {
  const { records } = services
  const workspace = workspaceOf(conversationPath)
  const conversation = normalizeConversation(records.get(conversationPath), '')
  const optOut = isCommand(STOP_WORDS, text)
  if (!optOut && !(conversation.optOut && isCommand(START_WORDS, text))) return false
  if (optOut === Boolean(conversation.optOut)) return true

  const { optedOut, optedIn } = flowTextsOf(records, workspace)
  const canSay =
    !standingOf(records, workspace).isSuspended &&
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
