import {
  type InboxMessage,
  normalizeConversation,
  normalizeMessage,
} from '../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../shared/inbox/replyWindow.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { escapeHtml, webAddressOf } from '../http.ts'
import type { Phone } from './phone.ts'
import { linkHtml } from './phoneChoices.ts'

/** The conversation as the customer sees it, and whether the business may still answer. */
export function threadHtml({ services: { records, clock }, conversationPath }: Phone): string {
  const { lastInboundAt } = normalizeConversation(records.get(conversationPath), '')
  const messages = records
    .list(`${conversationPath}/messages`)
    .map((stored) => normalizeMessage(stored, stored.id))
    .filter(({ kind, failed }) => kind !== 'system' && !failed)
    .sort((a, b) => timestampMs(a.at) - timestampMs(b.at))
  const canAnswer = replyWindowLeft(timestampMs(lastInboundAt), clock.now()) > 0
  const standing = canAnswer
    ? 'Brindlemark can answer for 24 hours after your last message.'
    : 'Brindlemark can answer once you have written.'
  return `<ol id="thread" role="log" data-live>${messages.map(messageHtml).join('')}</ol>
    <p id="standing" data-live><small>${standing}</small></p>`
}

const messageHtml = (message: InboxMessage): string =>
  message.direction === 'in' ? ownHtml(message) : answerHtml(message)

function answerHtml({ id, text = '', linkButton, buttons }: InboxMessage): string {
  const address = webAddressOf(linkButton.url ?? '')
  const link = address ? linkHtml(address, linkButton.title || address) : ''
  const taps = buttons.map(
    (title, index) => `<button name="tap" value="${escapeHtml(id)}:${index}">${escapeHtml(title)}</button>`,
  )
  const offers = link || taps.length > 0 ? `<form method="post">${link}${taps.join('')}</form>` : ''
  return `<li><p>${withLinks(text)}</p>${offers}</li>`
}

function ownHtml(message: InboxMessage): string {
  const { id, text = '', deleted, attachments, kind } = message
  if (deleted) return '<li class="own"><i>Taken back</i></li>'
  if (kind === 'referral') return '<li class="own"><small>You came through their link.</small></li>'
  const pictures = attachments.map(({ url = '' }) => `<img src="${escapeHtml(url)}" alt="">`)
  const words = text && `<p>${escapeHtml(text)}</p>`
  const withdraw = `<form method="post"><button name="withdraw" value="${escapeHtml(id)}">Take back</button></form>`
  return `<li class="own">${pictures.join('')}${aboutStory(message)}${words}${kind === 'postback' ? '' : withdraw}</li>`
}

function aboutStory({ context }: InboxMessage): string {
  if (context.type === 'story_reply') return '<small>To their story:</small>'
  return context.type === 'story_mention' ? '<small>You mentioned them in your story.</small>' : ''
}

/** A web address in a text, without the mark that ends the sentence. */
const ADDRESS = /(https?:\/\/\S*[^\s.,;:!?)"'”])/i

const withLinks = (text: string): string =>
  text
    .split(ADDRESS)
    .map((part, index) => {
      const address = index % 2 === 1 ? webAddressOf(part) : undefined
      return address ? linkHtml(address, part) : escapeHtml(part)
    })
    .join('')
