/*
 * Lists the channels of all workspaces with one small form each, and applies what such a form
 * posts. A POST checks that the channel exists, stores the behaviour, sets off the trouble and
 * redirects to the list, which is read afresh from the records. The behaviour is a lasting
 * setting, while a trouble is an event that happens once per submission.
 */
import type { Channel } from '../../shared/channels/channelHealth.ts'
import { type Html, html, joinHtml } from '../../shared/html.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { normalizeWorkspace } from '../../shared/workspaces/workspaces.ts'
import { type Handler, isSameOrigin, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { RecordServices } from '../services.ts'
import { BEHAVIOURS, type Behaviour, behaviourPath, setBehaviour } from './behaviour.ts'
import { simulateTrouble, TROUBLES, type Trouble } from './troubles.ts'

export const CHANNELS_PATH = '/local/channels'

/** A page on which testers make a platform refuse or delay posts, or simulate trouble with an account. */
export function channelsHandler(services: RecordServices): Handler {
  return async (request, response) => {
    const { records } = services
    if (request.method === 'POST') {
      const form = await readForm(request)
      const [wsId = '', channelId = '', behaviour = '', trouble = ''] = [
        'wsId',
        'channelId',
        'behaviour',
        'trouble',
      ].map((name) => form.get(name) ?? '')
      // Reading the channel first keeps a form for a removed channel from storing a behaviour that
      // belongs to nothing.
      const isKnown = records.get(recordPath(`workspaces/${wsId}`, 'channels', channelId)) !== undefined
      if (isKnown && isSameOrigin(request)) {
        // Both fields arrive with each submission, so choosing a trouble also stores the behaviour
        // shown beside it once more. Object.hasOwn accepts just the listed keys, not inherited
        // names such as toString.
        if (Object.hasOwn(BEHAVIOURS, behaviour))
          setBehaviour(services, wsId, channelId, behaviour as Behaviour)
        if (Object.hasOwn(TROUBLES, trouble)) simulateTrouble(services, wsId, channelId, trouble as Trouble)
      }
      // The redirect turns the POST into a GET, so reloading the page does not cause the trouble a
      // second time. Ignored forms end here too.
      response.writeHead(303, { Location: CHANNELS_PATH }).end()
      return
    }
    const workspaces = records.list('workspaces').map((stored) => {
      const { id: wsId, name = '' } = normalizeWorkspace(stored, stored.id)
      const channels = records.listIn(`workspaces/${wsId}`, 'channels')
      const forms = channels.map((channel) => channelForm(services, wsId, channel))
      return html`<article><h2>${name}</h2>${forms.length > 0 ? joinHtml(forms, html`<hr>`) : 'No channels.'}</article>`
    })
    sendPage(response, 'How the platforms answer', workspaces)
  }
}

function channelForm({ records }: RecordServices, wsId: string, { id, platform, name = '' }: Channel): Html {
  const path = behaviourPath(`workspaces/${wsId}`, id)
  // A channel that has no stored behaviour counts as working.
  const current = records.get<{ behaviour?: Behaviour }>(path)?.behaviour ?? 'works'
  return html`<form method="post"><input type="hidden" name="wsId" value="${wsId}">
    <input type="hidden" name="channelId" value="${id}">
    <b>${platform}: ${name}</b>
    <label>It ${select('behaviour', BEHAVIOURS, current)}</label>
    <label>It ${select('trouble', { '': 'has no new trouble', ...TROUBLES }, '')}</label></form>`
}

/**
 * There is no submit button: changing a select sends the whole form. The trouble select is drawn
 * with the empty key as its current one, so it returns to "has no new trouble" after each
 * redirect.
 */
function select(name: string, choices: Record<string, string>, current: string): Html {
  const options = Object.entries(choices).map(
    ([key, label]) => html`<option value="${key}"${key === current && html` selected`}>${label}</option>`,
  )
  return html`<select name="${name}" onchange="this.form.submit()">${options}</select>`
}
