import { START_PAYLOAD_RE } from '../../../shared/channels/messengerProfile.ts'
import type { FlowTriggerType } from '../../../shared/flows/flow.ts'
import { normalizeMessage } from '../../../shared/inbox/conversation.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { parseId, parseOption, parseTextOrEmpty } from '../../../shared/stored.ts'
import type { RecordData } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { flowOf, listFlows, type StoredFlow } from './flowRecords.ts'
import { findMatchingFlow, listActiveFlows, matchesKeyword } from './matchFlow.ts'
import { handleOptOut } from './optOut.ts'
import { hasRunInLastDay, isWithinFlowHours, startFlow } from './startFlow.ts'
import { findOpenQuestions, handleAnswer, handleTap, handleUnrelatedText } from './tapsAndAnswers.ts'

/**
 * Answers a customer's message with auto-replies. Returns false if none starts, or only a default reply such as "We will
 * answer soon". A default reply that begins with the AI returns true: it answers, or calls a member itself.
 */
export function runAutoReplies(
  services: Services,
  { wsId, channelId }: { wsId: string; channelId: string },
  conversationId: string,
  stored: { text: string } & RecordData,
): boolean {
  const workspace = `workspaces/${wsId}`
  const chat: Chat = {
    services,
    workspace,
    path: recordPath(workspace, 'conversations', conversationId),
    activeFlows: (type) => listActiveFlows(listFlows(services, workspace, type), type, channelId),
    start: (flow) => startFlow(services, workspace, conversationId, flow),
  }
  const { text = '', context, referral } = normalizeMessage(stored, '')
  const payload = parseTextOrEmpty(stored.payload)
  if (payload) return answerTap(chat, payload, text)
  if (referral.ref) {
    const code = referral.ref.toLowerCase()
    return chat.start(
      chat.activeFlows('ref_link').find(({ trigger }) => trigger.refCode?.toLowerCase() === code),
    )
  }
  const story = parseOption(context.type, ['story_reply', 'story_mention'])
  if (story === 'story_mention') return chat.start(chat.activeFlows(story)[0])
  if (handleOptOut(services, chat.path, text)) return true
  return story ? answerStory(chat, text) : answerText(chat, text)
}

interface Chat {
  services: Services
  workspace: string
  path: string
  activeFlows(type: FlowTriggerType): StoredFlow[]
  start(flow: StoredFlow | undefined): boolean
}

function answerTap(chat: Chat, payload: string, title: string): boolean {
  const { services, workspace, path, start } = chat
  const flowId = parseId(START_PAYLOAD_RE.exec(payload)?.[1])
  const flow = flowId ? flowOf(services, workspace, flowId) : undefined
  if (flow?.enabled) return start(flow)
  // The title counts as typed text if the auto-reply is paused or deleted, or if another tool has made the button.
  return handleTap(services, path, payload, title) || answerText(chat, title)
}

/** A reply to a story never counts as the answer to a question that an auto-reply has asked in the chat. */
function answerStory(chat: Chat, text: string): boolean {
  const { activeFlows, start } = chat
  const flow =
    findMatchingFlow(activeFlows('story_reply'), text) ?? findMatchingFlow(activeFlows('dm_keyword'), text)
  if (flow) return start(flow)
  return startDefaultReply(chat)
}

function answerText(chat: Chat, text: string): boolean {
  const { services, path, activeFlows, start } = chat
  const questions = findOpenQuestions(services, path)
  if (questions.some((question) => handleAnswer(question, text))) return true
  // A matching keyword starts its auto-reply even while a question is open. An auto-reply for any text starts only if
  // no open question reacts to the text, for example by asking again.
  const flow = findMatchingFlow(activeFlows('dm_keyword'), text)
  if (flow && matchesKeyword(flow.trigger, text)) return start(flow)
  if (questions.some((question) => handleUnrelatedText(question, text))) return true
  if (flow) return start(flow)
  return startDefaultReply(chat)
}

function startDefaultReply({ services, workspace, path, activeFlows, start }: Chat): boolean {
  const defaults = activeFlows('default_reply')
  if (defaults.some(({ id }) => hasRunInLastDay(services, path, id))) return false
  const flow = defaults.find((one) => isWithinFlowHours(services, workspace, one)) ?? defaults[0]
  return start(flow) && flow?.steps[0]?.type === 'aiReply'
}
