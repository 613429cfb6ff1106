/*
 * Renders the chat between a person and the business, with a line below on whether the business
 * can still answer. threadHtml reads and sorts the messages, and the direction of each picks its
 * renderer: inbound ones are the person's own, all others the business's. Both can add a form
 * whose button carries the message id.
 */
import { type Html, type HtmlPart, html } from '../../shared/html.ts'
import type { InboxMessage } from '../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../shared/inbox/replyWindow.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { normalizeWebUrl } from '../http.ts'
import type { Phone } from './phone.ts'
import { linkHtml } from './phoneChoices.ts'

export function threadHtml({ services: { records, clock }, conversationPath }: Phone): Html {
  const { lastInboundAt } = records.readOrEmpty('conversations', conversationPath)
  // System notes and failed messages are left out, as the person would not see them on a phone.
  // The sort puts the oldest first, so the newest stands at the end.
  const messages = records
    .listIn(conversationPath, 'conversations/messages')
    .filter(({ kind, failed }) => kind !== 'system' && !failed)
    .sort((a, b) => timestampMs(a.at) - timestampMs(b.at))
  const canAnswer = replyWindowLeft(timestampMs(lastInboundAt), clock.now()) > 0
  const replyStatus = canAnswer
    ? 'Brindlemark can answer for 24 hours after your last message.'
    : 'Brindlemark can answer once you have written.'
  return html`<ol id="thread" role="log" data-live>${messages.map(messageHtml)}</ol>
    <p id="standing" data-live><small>${replyStatus}</small></p>`
}

const messageHtml = (message: InboxMessage): Html =>
  message.direction === 'in' ? customerMessageHtml(message) : businessMessageHtml(message)

function businessMessageHtml({ id, text = '', linkButton, buttons }: InboxMessage): Html {
  const address = normalizeWebUrl(linkButton.url ?? '')
  const link = address && linkHtml(address, linkButton.title || address)
  // The value joins message id and position, as two buttons can share a title. The second button
  // of message "m1" sends "m1:1".
  const buttonsHtml = buttons.map(
    (title, index) => html`<button name="tap" value="${id}:${index}">${title}</button>`,
  )
  const actionsHtml =
    (link || buttonsHtml.length > 0) && html`<form method="post">${link}${buttonsHtml}</form>`
  return html`<li><p>${withLinks(text)}</p>${actionsHtml}</li>`
}

function customerMessageHtml(message: InboxMessage): Html {
  const { id, text = '', deleted, attachments, kind } = message
  // This check comes first, so nothing of a message that was taken back is shown, whatever its
  // kind.
  if (deleted) return html`<li class="own"><i>Taken back</i></li>`
  if (kind === 'referral') return html`<li class="own"><small>You came through their link.</small></li>`
  const pictures = attachments.map(({ url = '' }) => html`<img src="${url}" alt="">`)
  const textHtml = text && html`<p>${text}</p>`
  const withdraw = html`<form method="post"><button name="withdraw" value="${id}">Take back</button></form>`
  // A postback comes from a tap, not from typing, and gets no button to take it back.
  return html`<li class="own">${pictures}${storyContextHtml(message)}${textHtml}${kind !== 'postback' && withdraw}</li>`
}

function storyContextHtml({ context }: InboxMessage): Html | false {
  if (context.type === 'story_reply') return html`<small>To their story:</small>`
  return context.type === 'story_mention' && html`<small>You mentioned them in your story.</small>`
}

/** Matches a URL in a text, without the punctuation after it. */
const URL_IN_TEXT = /(https?:\/\/\S*[^\s.,;:!?)"'”])/i

/**
 * Splitting by a regex with one capture group keeps the matches, so URLs land on the odd indexes.
 * Words, a URL and a full stop give three parts with the URL at index 1. A text that starts with a
 * URL gets an empty part 0, which keeps this true.
 */
const withLinks = (text: string): HtmlPart =>
  text.split(URL_IN_TEXT).map((part, index) => {
    const address = index % 2 === 1 ? normalizeWebUrl(part) : undefined
    // A URL that is not accepted stays in the text as it was written.
    return address ? linkHtml(address, part) : part
  })
