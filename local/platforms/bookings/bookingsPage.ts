import { type Html, html } from '../../../shared/html.ts'
import { participantName } from '../../../shared/inbox/conversation.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { type Handler, isSameOrigin, readForm } from '../../http.ts'
import { sendPage } from '../../page.ts'
import type { Services } from '../../services.ts'
import { createPerson } from '../person.ts'
import { type Customer, cancelBooking, loadShop, placeOrder } from './shop.ts'
import { shopSections } from './shopPage.ts'

export const BOOKINGS_PATH = /^\/local\/bookings(?:\/([^/]+))?$/

/** A page for testers, who book and buy there as a customer of a business. */
export function bookingsHandler(services: Services): Handler {
  return async (request, response, url) => {
    const workspace = `workspaces/${BOOKINGS_PATH.exec(url.pathname)?.[1]}`
    const record = services.records.read('workspaces', workspace)
    if (!record) return sendPage(response, 'Book and buy', workspaceSections(services))

    const { name: title = '' } = record
    const customer = readCustomer(url.searchParams)
    if (!customer) return sendPage(response, title, peopleSections(services, workspace))

    const shop = loadShop(services, workspace)
    if (request.method === 'POST') {
      const form = await readForm(request)
      if (isSameOrigin(request)) {
        if (form.has('cancel')) cancelBooking(shop, form)
        else placeOrder(shop, customer, form)
      }
      response.writeHead(303, { Location: url.pathname + url.search }).end()
    } else sendPage(response, title, shopSections(shop, customer))
  }
}

function workspaceSections({ records }: Services): Html {
  const workspaces = records.list('workspaces').map((stored) => {
    const { id, name = '' } = normalizeWorkspace(stored, stored.id)
    return html`<p><a href="/local/bookings/${encodeURIComponent(id)}">${name}</a></p>`
  })
  return html`<article>${workspaces.length > 0 ? workspaces : html`<p>There is no workspace yet.</p>`}</article>`
}

function readCustomer(parameters: URLSearchParams): Customer | undefined {
  const name = parameters.get('name')?.trim().slice(0, 60)
  if (!name) return undefined
  return { name, email: parameters.get('email')?.trim() || `${createPerson(name).username}@example.com` }
}

const MAX_PEOPLE = 12

function peopleSections({ records }: Services, workspace: string): Html {
  const people = records
    .listIn(workspace, 'conversations')
    .sort((a, b) => timestampMs(b.updatedAt) - timestampMs(a.updatedAt))
    .slice(0, MAX_PEOPLE)
    .map((contact) => {
      const name = participantName(contact) || contact.email || ''
      const query = new URLSearchParams({ name, email: contact.email ?? '' })
      return html`<p><a href="?${query.toString()}">${name}</a></p>`
    })
  return html`${people.length > 0 && html`<article><h2>Be one of their contacts</h2>${people}</article>`}
    <article><h2>Be somebody new</h2><form><label>Name<input name="name" required maxlength="60"></label>
      <label>Email address<input name="email"></label><button class="main">Go on</button></form></article>`
}
