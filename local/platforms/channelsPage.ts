import type { Channel } from '../../shared/channels/channelHealth.ts'
import { escapeHtml, type Handler, readBody } from '../http.ts'
import { sendPage } from '../page.ts'
import type { RecordServices } from '../services.ts'
import { BEHAVIOURS, type Behaviour, behaviourPath, setBehaviour } from './behaviour.ts'

export const CHANNELS_PATH = '/local/channels'

/** Where whoever tries the product out makes a platform refuse, wait or hold. */
export function channelsHandler(services: RecordServices): Handler {
  return async (request, response) => {
    const { records } = services
    if (request.method === 'POST') {
      const form = new URLSearchParams((await readBody(request)).toString('utf8'))
      const [wsId = '', channelId = '', behaviour = ''] = ['wsId', 'channelId', 'behaviour'].map(
        (name) => form.get(name) ?? '',
      )
      const isKnown = records.get(`workspaces/${wsId}/channels/${channelId}`) && behaviour in BEHAVIOURS
      if (isKnown && request.headers['sec-fetch-site'] === 'same-origin') {
        setBehaviour(services, wsId, channelId, behaviour as Behaviour)
      }
      response.writeHead(303, { Location: CHANNELS_PATH }).end()
      return
    }
    const workspaces = records.list<{ name: string }>('workspaces').map(({ id: wsId, name }) => {
      const channels = records.list<Channel>(`workspaces/${wsId}/channels`)
      const forms = channels.map((channel) => channelForm(services, wsId, channel))
      return `<article><h2>${escapeHtml(name)}</h2>${forms.join('')}</article>`
    })
    sendPage(response, 'How the platforms answer', workspaces)
  }
}

function channelForm(
  { records }: RecordServices,
  wsId: string,
  { id, platform, name = '' }: Channel,
): string {
  const path = behaviourPath(`workspaces/${wsId}`, id)
  const current = records.get<{ behaviour: Behaviour }>(path)?.behaviour ?? 'works'
  const options = Object.entries(BEHAVIOURS).map(
    ([key, label]) => `<option value="${key}"${key === current ? ' selected' : ''}>${label}</option>`,
  )
  return `<form method="post"><input type="hidden" name="wsId" value="${escapeHtml(wsId)}">
    <input type="hidden" name="channelId" value="${escapeHtml(id)}">
    <label>${platform}: ${escapeHtml(name)} 
    <select name="behaviour" onchange="this.form.submit()">${options.join('')}</select></label></form>`
}
