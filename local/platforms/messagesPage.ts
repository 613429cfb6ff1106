/*
 * Leads a tester in three steps to a chat with a business: choose an account, choose a name, then
 * use the simulated phone. The step follows from the address alone, with the account in the path
 * and the name in `as`, so it can be bookmarked and two tabs can be two customers. Once both are
 * known, the request goes on to phoneHandler, which also answers the phone's forms.
 */
import { type Channel, isActive } from '../../shared/channels/channelHealth.ts'
import { platformNameOf } from '../../shared/channels/platform.ts'
import { type Html, html } from '../../shared/html.ts'
import { normalizeWorkspace } from '../../shared/workspaces/workspaces.ts'
import type { Handler } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import { createPerson } from './person.ts'
import { createPhone } from './phone.ts'
import { phoneHandler } from './phonePage.ts'
import { createSampleName } from './sampleNames.ts'

/**
 * Workspace and channel come together or not at all; a path with only one of them doesn't match.
 */
export const MESSAGES_PATH = /^\/local\/messages(?:\/([^/]+)\/([^/]+))?$/

/** A page for testers, who write to a business as one of its customers. */
export function messagesHandler(services: Services): Handler {
  return async (request, response, url) => {
    const [, wsId = '', channelId = ''] = MESSAGES_PATH.exec(url.pathname) ?? []
    // Searches only accounts with a working inbox, so a typed address can't get past the filter.
    const channel = inboxChannels(services, wsId).find(({ id }) => id === channelId)
    // Cut to 60 characters, the same limit as in the form. A name of only spaces becomes empty and
    // leads back to the question.
    const name = url.searchParams.get('as')?.trim().slice(0, 60)
    if (!channel) sendPage(response, 'Write to a business', workspaceSections(services))
    else if (!name) sendPage(response, 'Who are you?', peopleSection(channel))
    else await phoneHandler(createPhone(services, wsId, channel, createPerson(name)))(request, response, url)
  }
}

/**
 * A channel with no recorded subscription passes; only one whose `ok` is false is left out.
 */
const inboxChannels = ({ records }: Services, wsId: string): Channel[] =>
  records
    .listIn(`workspaces/${wsId}`, 'channels')
    .filter(
      (channel) =>
        ['instagram', 'facebook'].includes(channel.platform) &&
        isActive(channel) &&
        channel.inboxSubscription?.ok !== false,
    )

function workspaceSections(services: Services): Html[] {
  const workspaces = services.records.list('workspaces').map((stored) => {
    const { id: wsId, name = '' } = normalizeWorkspace(stored, stored.id)
    const links = inboxChannels(services, wsId).map(
      (channel) =>
        html`<p><a href="/local/messages/${encodeURIComponent(wsId)}/${encodeURIComponent(channel.id)}">${titleOf(channel)}</a></p>`,
    )
    // A workspace without a usable account is still shown, with a hint instead of links.
    const none = html`<p>No Instagram or Facebook account with a working inbox. Connect one under Channels.</p>`
    return html`<article><h2>${name}</h2>${links.length > 0 ? links : none}</article>`
  })
  return workspaces.length > 0 ? workspaces : [html`<p>There is no workspace yet.</p>`]
}

const titleOf = ({ platform, name = '' }: Channel): string => `${platformNameOf(platform)}: ${name}`

const SAMPLE_PEOPLE = 6

function peopleSection(channel: Channel): Html {
  const people = Array.from({ length: SAMPLE_PEOPLE }, (_, number) => createSampleName(number).join(' '))
  // The forms have no method, so the browser sends a GET to the same path and the chosen name
  // lands in `as`.
  const buttons = people.map((name) => html`<button name="as" value="${name}">${name}</button>`)
  return html`<article><p>You write to ${titleOf(channel)}.</p><form class="row">${buttons}</form>
    <form><label>Somebody else, by name<input name="as" required maxlength="60"></label><button>Be this person</button></form>
    </article>`
}
