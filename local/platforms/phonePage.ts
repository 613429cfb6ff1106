import type { Channel } from '../../shared/channels/channelHealth.ts'
import { idOf } from '../../shared/stored.ts'
import { conversationIdOf, receiveMessage, type Writer, withdrawMessage } from '../backend/inbox/inbound.ts'
import { escapeHtml, type Handler, readBody } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import { letDayPass } from './dayPasses.ts'
import { DELIVERIES, type Delivery, deliveryOf, setDelivery } from './deliveries.ts'
import type { Person } from './person.ts'
import { PHONE_SCRIPT, PHONE_STYLE } from './phoneLook.ts'
import { threadHtml } from './phoneThread.ts'
import { pictureUrl } from './samplePicture.ts'

/** A customer's phone, with their conversation with a business on it. */
export function phoneHandler(services: Services, wsId: string, channel: Channel, person: Person): Handler {
  const writer = { wsId, channelId: channel.id, platform: channel.platform, ...person }
  const path = `workspaces/${wsId}/conversations/${conversationIdOf(writer)}`
  return async (request, response, url) => {
    if (request.method === 'POST') {
      const form = new URLSearchParams((await readBody(request)).toString('utf8'))
      if (request.headers['sec-fetch-site'] === 'same-origin') act(services, writer, path, form)
      response.writeHead(303, { Location: url.pathname + url.search }).end()
      return
    }
    const business = escapeHtml(channel.name ?? '')
    sendPage(response, `${escapeHtml(person.name)} writes`, [
      `<style>${PHONE_STYLE}</style><p>To ${business}. <a href="${url.pathname}">Be somebody else</a></p>`,
      `<article>${threadHtml(services, path)}${WRITE_FORM}</article>`,
      `<article><h2>What if</h2>${deliveryForm(deliveryOf(services, path))}
      <form method="post"><button name="what" value="dayPasses">24 hours pass</button></form></article>
      <script>${PHONE_SCRIPT}</script>`,
    ])
  }
}

const WRITE_FORM = `<form method="post"><label>Message<input name="text" autocomplete="off" maxlength="1000"></label>
  <div class="row"><button class="main" name="what" value="dm">Send</button>
  <button name="what" value="picture">Send a picture</button>
  <button name="what" value="story_reply">Answer their story</button>
  <button name="what" value="story_mention">Mention them in your story</button></div></form>`

function deliveryForm(current: Delivery): string {
  const options = Object.entries(DELIVERIES).map(
    ([key, label]) => `<option value="${key}"${key === current ? ' selected' : ''}>${label}</option>`,
  )
  return `<form method="post"><label>Answers to this person
    <select name="delivery" onchange="this.form.requestSubmit()">${options.join('')}</select></label></form>`
}

function act(services: Services, writer: Writer, path: string, form: URLSearchParams): void {
  const delivery = form.get('delivery') ?? ''
  if (Object.hasOwn(DELIVERIES, delivery)) setDelivery(services, path, delivery as Delivery)
  const withdrawn = idOf(form.get('withdraw'))
  if (withdrawn) withdrawMessage(services, path, withdrawn)

  const what = form.get('what')
  if (what === 'dayPasses') letDayPass(services, path)
  const text = (form.get('text') ?? '').trim()
  const picture = pictureUrl(services.origin, services.clock.now() % 100)
  if (what === 'dm' && text) receiveMessage(services, writer, { text })
  if (what === 'picture') {
    receiveMessage(services, writer, { text, attachments: [{ type: 'image', url: picture }] })
  }
  if (what === 'story_mention' || (what === 'story_reply' && text)) {
    receiveMessage(services, writer, { text, context: { type: what, storyUrl: picture } })
  }
}
