import { API_SCOPES } from '../../../shared/apps/apiScopes.ts'
import { type HtmlPart, html } from '../../../shared/html.ts'
import { createSecret } from '../../accounts/tokens.ts'
import { type Handler, isSameOrigin, readCookie, readForm } from '../../http.ts'
import { sendPage } from '../../page.ts'
import type { Services } from '../../services.ts'
import { AGENT_APP_PATH, AgentApp } from './agentApp.ts'

const COOKIE = 'agent-app'

interface Visitor {
  app: AgentApp
  message: string
}

/** A stand-in for an AI app that uses Brindlemark's API. */
export function agentAppHandler({ origin }: Services): Handler {
  const visitors = new Map<string, Visitor>()

  return async (request, response, { searchParams }) => {
    const isFormSent = request.method === 'POST' && isSameOrigin(request)
    const known = visitors.get(readCookie(request, COOKIE))
    const visitor = known ?? { app: new AgentApp(origin), message: '' }
    if (!known && isFormSent) {
      const id = createSecret()
      visitors.set(id, visitor)
      response.setHeader('Set-Cookie', `${COOKIE}=${id}; Path=${AGENT_APP_PATH}; HttpOnly; SameSite=Lax`)
    }
    if (isFormSent) {
      const form = await readForm(request)
      response.writeHead(303, { Location: await handleForm(visitor, form) }).end()
    } else if (searchParams.size > 0) {
      visitor.message = await visitor.app.handleRedirect(searchParams)
      // Redirects, so that the authorization code doesn't stay in the address bar.
      response.writeHead(303, { Location: AGENT_APP_PATH }).end()
    } else {
      const { app, message } = visitor
      const messageHtml = message && html`<article role="status"><pre>${linkifyUrls(message)}</pre></article>`
      sendPage(
        response,
        'An agent app',
        html`${INTRODUCTION}${messageHtml}${app.isConnected ? ACTION_FORMS : CONNECT_FORM}`,
      )
    }
  }
}

const linkifyUrls = (text: string): HtmlPart =>
  text
    .split(/(https?:\S+)/)
    .map((part, index) => (index % 2 === 1 ? html`<a href="${part}">${part}</a>` : part))

async function handleForm(visitor: Visitor, form: URLSearchParams): Promise<string> {
  const { app } = visitor
  const action = form.get('action')
  visitor.message = ''
  if (action === 'known' || action === 'unknown')
    return app.startAuthorization(form.get('scope') ?? '', action === 'known')
  visitor.message = await (action === 'draft' ? app.writeDraft(form.get('text') ?? '') : app.readCalendar())
  return AGENT_APP_PATH
}

const INTRODUCTION = html`<style>pre{margin:0;font:inherit;white-space:pre-wrap}</style>
  <p>This page stands in for an app whose agent works in Brindlemark. Nothing here leaves this machine.</p>`

const CONNECT_FORM = html`<article><form method="post"><label>What it asks to do
  <select name="scope">${API_SCOPES.map(
    (scope) => html`<option${scope === 'draft' && html` selected`}>${scope}</option>`,
  )}</select></label>
  <p class="row"><button class="main" name="action" value="known">Connect to Brindlemark</button>
  <button name="action" value="unknown">Connect as an app that Brindlemark does not know</button></p></form></article>`

const ACTION_FORMS = html`<article><form method="post"><button class="main" name="action" value="calendar">What is in my calendar?</button></form>
  <form method="post"><label>A draft<textarea name="text" rows="4" required>New autumn colours are here. Book your time this week.</textarea></label>
  <button name="action" value="draft">Write this draft</button></form></article>`
