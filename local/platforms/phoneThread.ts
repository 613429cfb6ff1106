import {
  type InboxMessage,
  normalizeConversation,
  normalizeMessage,
} from '../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../shared/inbox/replyWindow.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { escapeHtml } from '../http.ts'
import type { RecordServices } from '../services.ts'

/** The conversation as the customer sees it, and whether the business may still answer. */
export function threadHtml({ records, clock }: RecordServices, conversationPath: string): string {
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
  return `<div id="conversation"><ol id="thread" role="log">${messages.map(messageHtml).join('')}</ol>
    <p><small>${standing}</small></p></div>`
}

function messageHtml(message: InboxMessage): string {
  const { id, direction, text = '', deleted, attachments, linkButton, buttons } = message
  if (direction !== 'in') {
    const offers = [linkButton.title, ...buttons].flatMap((title) =>
      title ? `<br>[${escapeHtml(title)}]` : [],
    )
    return `<li><p>${escapeHtml(text)}${offers.join('')}</p></li>`
  }
  if (deleted) return '<li class="own"><i>Taken back</i></li>'
  const pictures = attachments.map(({ url = '' }) => `<img src="${escapeHtml(url)}" alt="">`)
  const words = text && `<p>${escapeHtml(text)}</p>`
  return `<li class="own">${pictures.join('')}${aboutStory(message)}${words}<form method="post">
    <button name="withdraw" value="${escapeHtml(id)}">Take back</button></form></li>`
}

function aboutStory({ context }: InboxMessage): string {
  if (context.type === 'story_reply') return '<small>To their story:</small>'
  return context.type === 'story_mention' ? '<small>You mentioned them in your story.</small>' : ''
}
