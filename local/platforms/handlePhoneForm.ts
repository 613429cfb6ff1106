/*
 * Carries out what a tester does on the simulated phone. Each form field that is named like an
 * action runs it with the field's value and the trimmed text of the form. The actions feed
 * messages, comments and purchases to the backend as if they came from the platform, or change
 * settings of the simulation such as delivery and following. Values that fit no known option or id
 * mostly end without any effect.
 */
import { FAILURE_REASONS } from '../../shared/flows/commentFailure.ts'
import { PURCHASE_EVENTS } from '../../shared/flows/flow.ts'
import { normalizeMessage } from '../../shared/inbox/conversation.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { parseId, parseOption, parseTexts } from '../../shared/stored.ts'
import { receiveComment, withdrawComment } from '../backend/flows/comments/receiveComment.ts'
import { receivePurchase } from '../backend/flows/receivePurchase.ts'
import { conversationIdOf, receiveMessage, withdrawMessage } from '../backend/inbox/receiveMessage.ts'
import { DELIVERIES, type Delivery, setDelivery } from './deliveries.ts'
import { setFollowing } from './following.ts'
import type { Phone } from './phone.ts'
import { listChatChoices } from './phoneChoices.ts'
import { setPrivateReplyError } from './privateReplyErrors.ts'
import { samplePortraitUrl } from './samplePicture.ts'
import { DURATIONS, type Duration, durationMs, simulateTimeFor } from './simulateTimeFor.ts'

/** The actions of the simulated phone, by the name of the form field. */
const ACTIONS: Record<string, (phone: Phone, value: string, text: string) => void> = {
  write({ services, customer }, value, text) {
    // The remainder by 100 picks one of the pictures 0 to 99, so it varies with the moment of
    // sending.
    const picture = samplePortraitUrl(services.origin, services.clock.now() % 100)
    // A plain message needs text, but a picture can go without a caption.
    if (value === 'message' && text) receiveMessage(services, customer, { text })
    if (value === 'picture') {
      receiveMessage(services, customer, { text, attachments: [{ type: 'image', url: picture }] })
    }
    if (value === 'story_mention' || value === 'story_reply') {
      // A reply to a story must say something, so an empty one becomes a heart. A mention may stay
      // empty.
      const replyText = text || (value === 'story_reply' ? '❤️' : '')
      receiveMessage(services, customer, { text: replyText, context: { type: value, storyUrl: picture } })
    }
  },

  does({ services, workspace, customer }, value) {
    const event = parseOption(value, PURCHASE_EVENTS)
    if (event) receivePurchase(services, workspace, conversationIdOf(customer), event)
    else if (value === 'stop') receiveMessage(services, customer, { text: 'STOP' })
  },

  comment({ services, customer }, value, text) {
    const postId = parseId(value)
    if (postId && text) receiveComment(services, customer, { postId, text })
  },

  uncomment({ services, workspace }, value) {
    const commentId = parseId(value)
    if (commentId) withdrawComment(services, workspace, commentId)
  },

  // The value joins a message id and a button's position, as in "m1:0" for the first button of m1.
  // Label and payload come from the stored message at that same position, so the two lists have to
  // run in parallel. A position without a button sends nothing.
  tap({ services, customer, conversationPath }, value) {
    const [messageId = '', index = ''] = value.split(':')
    const stored = services.records.get(recordPath(conversationPath, 'conversations/messages', messageId))
    const text = normalizeMessage(stored, messageId).buttons[Number(index)]
    const payload = parseTexts(stored?.payloads)[Number(index)]
    if (text) receiveMessage(services, customer, { kind: 'postback', text, payload })
  },

  // The title is looked up again among the current choices, because the form does not carry the
  // payload. A choice that has gone, or has no payload, is ignored.
  choose(phone, value) {
    const choice = listChatChoices(phone).find(({ title }) => title === value)
    if (!choice?.payload) return
    receiveMessage(phone.services, phone.customer, { kind: 'postback', text: value, payload: choice.payload })
  },

  ref({ services, customer }, value) {
    const ref = value.trim()
    if (ref) receiveMessage(services, customer, { kind: 'referral', text: '', referral: { ref } })
  },

  withdraw({ services, conversationPath }, value) {
    const messageId = parseId(value)
    if (messageId) withdrawMessage(services, conversationPath, messageId)
  },

  follows: ({ services, conversationPath }, value) =>
    setFollowing(services, conversationPath, value === 'yes'),

  passes({ services, workspace, conversationPath }, value) {
    if (!Object.hasOwn(DURATIONS, value)) return
    simulateTimeFor(services, conversationPath, durationMs(services, workspace, value as Duration))
  },

  delivery({ services, conversationPath }, value) {
    if (Object.hasOwn(DELIVERIES, value)) setDelivery(services, conversationPath, value as Delivery)
  },

  // The value is passed on even if it is no failure reason; it then goes through as undefined
  // instead of being skipped.
  commentTrouble: ({ services, conversationPath }, value) =>
    setPrivateReplyError(services, conversationPath, parseOption(value, FAILURE_REASONS)),
}

/**
 * The text is read before the loop, so the order of the fields does not matter. The fields
 * write=message and text=Hi call the write action with "message" and "Hi", while the text field
 * itself names no action and is passed over.
 */
export function handlePhoneForm(phone: Phone, form: URLSearchParams): void {
  const text = (form.get('text') ?? '').trim()
  for (const [name, value] of form) {
    if (Object.hasOwn(ACTIONS, name)) ACTIONS[name]?.(phone, value, text)
  }
}
