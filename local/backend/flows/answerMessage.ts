import { START_PAYLOAD_RE } from '../../../shared/channels/messengerProfile.ts'
import { normalizeConversation, normalizeMessage } from '../../../shared/inbox/conversation.ts'
import { idOf, oneOf, plainTextOf } from '../../../shared/stored.ts'
import type { RecordData } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import type { Writer } from '../inbox/inbound.ts'
import { flowOf, flowsOf } from './flowRecords.ts'
import { answering, listeningFlows, saysKeyword } from './matchFlow.ts'
import { hasRunToday, isOpen, offerFlow } from './offerFlow.ts'
import { heedOptOut } from './optOut.ts'
import { askAgain, openQuestion, takeAnswer, takeTap } from './reactions.ts'
import { isPaused } from './skips.ts'

/** What automations make of a message that has just come in. Says whether one of them sees to the person. */
export function answerMessage(
  services: Services,
  { wsId, channelId }: Writer,
  conversationId: string,
  stored: { text: string } & RecordData,
): boolean {
  const workspace = `workspaces/${wsId}`
  const path = `${workspace}/conversations/${conversationId}`
  const { text = '', context, referral } = normalizeMessage(stored, '')
  const payload = plainTextOf(stored.payload)
  const listening = (type: Parameters<typeof listeningFlows>[1]) =>
    listeningFlows(flowsOf(services, workspace), type, channelId)
  const offer = (flow: Parameters<typeof offerFlow>[3]) =>
    offerFlow(services, workspace, conversationId, flow)

  const flowId = idOf(START_PAYLOAD_RE.exec(payload)?.[1])
  if (flowId) return offer(flowOf(services, workspace, flowId))
  if (payload) {
    takeTap(services, path, payload, text)
    return true
  }
  if (referral.ref) {
    const code = referral.ref.toLowerCase()
    return offer(listening('ref_link').find(({ trigger }) => trigger.refCode?.toLowerCase() === code))
  }
  const story = oneOf(context.type, ['story_reply', 'story_mention'])
  if (story === 'story_mention') return offer(listening(story)[0])
  if (story) return offer(answering(listening(story), text))
  if (heedOptOut(services, path, text)) return true

  const conversation = normalizeConversation(services.records.get(path), conversationId)
  // Who is talking with a member answers them.
  const question = isPaused(services, conversation) ? undefined : openQuestion(services, path)
  if (question && takeAnswer(question, text)) return true
  const flow = answering(listening('dm_keyword'), text)
  if (flow && saysKeyword(flow.trigger, text)) return offer(flow)
  if (question && askAgain(question)) return true
  if (flow) return offer(flow)

  const defaults = listening('default_reply')
  if (!defaults.some(({ id }) => hasRunToday(services, path, id))) {
    offer(defaults.find((one) => isOpen(services, workspace, one)) ?? defaults[0])
  }
  return false
}
