import { START_PAYLOAD_RE } from '../../../shared/channels/messengerProfile.ts'
import type { FlowTriggerType } from '../../../shared/flows/flow.ts'
import { normalizeMessage } from '../../../shared/inbox/conversation.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { idOf, oneOf, plainTextOf } from '../../../shared/stored.ts'
import type { RecordData } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { flowOf, flowsOf, type StoredFlow } from './flowRecords.ts'
import { answering, listeningFlows, saysKeyword } from './matchFlow.ts'
import { needsAnswer } from './needsAnswer.ts'
import { heedOptOut } from './optOut.ts'
import { saysMoreThan } from './optOutWords.ts'
import { hasRunToday, isOpen, startFlow } from './startFlow.ts'
import { openQuestions, respondTo, takeAnswer, takeTap } from './tapsAndAnswers.ts'

/**
 * Runs the auto-replies for a new incoming message. Returns whether one of them handles it; if not, a member has to.
 */
export function answerMessage(
  services: Services,
  { wsId, channelId }: { wsId: string; channelId: string },
  conversationId: string,
  stored: { text: string } & RecordData,
): boolean {
  const workspace = `workspaces/${wsId}`
  const chat: Chat = {
    services,
    workspace,
    path: pathIn(workspace, 'conversations', conversationId),
    listening: (type) => listeningFlows(flowsOf(services, workspace, type), type, channelId),
    start: (flow) => startFlow(services, workspace, conversationId, flow),
  }
  const { text = '', context, referral } = normalizeMessage(stored, '')
  const payload = plainTextOf(stored.payload)
  if (payload) return answerTap(chat, payload, text)
  if (referral.ref) {
    const code = referral.ref.toLowerCase()
    return chat.start(
      chat.listening('ref_link').find(({ trigger }) => trigger.refCode?.toLowerCase() === code),
    )
  }
  const story = oneOf(context.type, ['story_reply', 'story_mention'])
  if (story === 'story_mention') return chat.start(chat.listening(story)[0])
  return heedOptOut(services, chat.path, text) ?? (story ? answerStory(chat, text) : answerWords(chat, text))
}

interface Chat {
  services: Services
  workspace: string
  path: string
  listening(type: FlowTriggerType): StoredFlow[]
  start(flow: StoredFlow | undefined): boolean
}

function answerTap(chat: Chat, payload: string, title: string): boolean {
  const { services, workspace, path, start } = chat
  const flowId = idOf(START_PAYLOAD_RE.exec(payload)?.[1])
  if (flowId) return start(flowOf(services, workspace, flowId))
  // The chat's menu may have buttons from another tool, whose payload is unknown here: use the title as text.
  return takeTap(services, path, payload, title) || answerWords(chat, title)
}

/**
 * Starts the auto-reply. Returns false if the message says clearly more than its keyword: then a member answers too.
 */
function answerWith({ start }: Chat, flow: StoredFlow, text: string): boolean {
  const { keywords } = flow.trigger
  return start(flow) && !(saysKeyword(flow.trigger, text) && saysMoreThan(keywords, text))
}

/** A reply to a story never counts as the answer to a question that was asked in the chat. */
function answerStory(chat: Chat, text: string): boolean {
  const { listening } = chat
  const flow = answering(listening('story_reply'), text) ?? answering(listening('dm_keyword'), text)
  if (flow) return answerWith(chat, flow, text)
  if (needsAnswer(text)) startDefault(chat)
  return false
}

function answerWords(chat: Chat, text: string): boolean {
  const { services, path, listening } = chat
  const questions = openQuestions(services, path)
  if (questions.some((question) => takeAnswer(question, text))) return true
  const flow = answering(listening('dm_keyword'), text)
  if (flow && saysKeyword(flow.trigger, text)) return answerWith(chat, flow, text)
  if (questions.some((question) => respondTo(question, text))) return true
  if (flow) return answerWith(chat, flow, text)
  // A picture without text may need an answer too.
  if (!text || needsAnswer(text)) startDefault(chat)
  return false
}

function startDefault({ services, workspace, path, listening, start }: Chat): void {
  const defaults = listening('default_reply')
  if (defaults.some(({ id }) => hasRunToday(services, path, id))) return
  start(defaults.find((one) => isOpen(services, workspace, one)) ?? defaults[0])
}
