import { type Html, html, joinHtml } from '../../shared/html.ts'
import type { Mail } from './outbox.ts'

const STYLE = html`<style>main{max-width:44rem}
iframe{display:block;width:100%;height:80vh;border:0;border-radius:20px;background:#fff}</style>`

/**
 * Strangers may have written parts of the e-mail, so its HTML is shown in a sandboxed frame without scripts and without
 * access to this origin.
 */
export function renderMail(
  { from, replyTo, to, subject, text, html: markup, headers }: ViewedMail,
  actions?: Html,
): Html {
  const lines = Object.entries({ From: from, To: to, 'Reply-To': replyTo, Subject: subject, ...headers })
  const shown = lines.flatMap(([name, value]) => (value ? html`<b>${name}:</b> ${value}` : []))
  return html`${STYLE}<article><p>${joinHtml(shown, html`<br>`)}</p>${actions}</article>${
    markup
      ? html`<iframe title="The email" sandbox="allow-popups allow-popups-to-escape-sandbox" srcdoc="${markup}"></iframe>`
      : html`<article style="white-space: pre-line">${text}</article>`
  }`
}

interface ViewedMail extends Mail {
  headers?: Record<string, string>
}
