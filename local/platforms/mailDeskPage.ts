import { type Html, html } from '../../shared/html.ts'
import { normalizeImport } from '../../shared/inbox/contactImport/contactImport.ts'
import { type Campaign, normalizeCampaign, PAUSE_REASONS } from '../../shared/mail/campaign.ts'
import { normalizeMailSender } from '../../shared/mail/mailSender.ts'
import { idOf, oneOf } from '../../shared/stored.ts'
import { normalizeWorkspace } from '../../shared/workspaces/workspaces.ts'
import { wakeWrites } from '../backend/mail/automations/wakeSequences.ts'
import {
  decideCampaign,
  decideImport,
  endWait,
  isWaiting,
  letGoOn,
  pauseFor,
  setSenderStatus,
} from '../backend/mail/sending/operator.ts'
import {
  dailyRoom,
  senderPath,
  sendingStandingOf,
  standingPath,
} from '../backend/mail/sending/sendingStanding.ts'
import { type Handler, isFromHere, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import { actOnSequence, sequenceSections } from './sequenceDesk.ts'

/** `/local/mail`, and below it each workspace. */
export const MAIL_DESK_PATH = /^\/local\/mail(?:\/([^/]+))?$/

/** Gives the answers that Brindlemark's people give about a workspace's e-mails. */
export function mailDeskHandler(services: Services): Handler {
  return async (request, response, url) => {
    const workspace = `workspaces/${MAIL_DESK_PATH.exec(url.pathname)?.[1]}`
    const stored = services.records.get(workspace)
    if (!stored) return sendPage(response, 'Who sends emails', workspaceList(services))
    if (request.method === 'POST') {
      const form = await readForm(request)
      if (isFromHere(request)) act(services, workspace, form)
      response.writeHead(303, { Location: url.pathname }).end()
      return
    }
    sendPage(response, normalizeWorkspace(stored, '').name ?? '', [
      workspaceSection(services, workspace),
      ...campaignSections(services, workspace),
      ...sequenceSections(services, workspace),
      ...importSections(services, workspace),
      html`<p><a href="/local/mail">Other workspaces</a></p>`,
    ])
  }
}

function workspaceList({ records }: Services): Html {
  const links = records.list('workspaces').map((stored) => {
    const { id, name } = normalizeWorkspace(stored, stored.id)
    return html`<p><a href="/local/mail/${encodeURIComponent(id)}">${name}</a></p>`
  })
  return html`<article>${links.length > 0 ? links : html`<p>There is no workspace yet.</p>`}</article>`
}

/** What a button does with the record that its form is about. */
const ACTIONS: Record<string, (services: Services, path: string) => void> = {
  approve: (services, path) => decideCampaign(services, path, true),
  sendBack: (services, path) => decideCampaign(services, path, false),
  letGoOn,
  endWait,
  clear: (services, path) => decideImport(services, path, true),
  refuse: (services, path) => decideImport(services, path, false),
}

function act(services: Services, workspace: string, form: URLSearchParams): void {
  const { records } = services
  const [action = '', id] = [form.get('do') ?? '', idOf(form.get('id'))]
  const collection = oneOf(form.get('in'), ['campaigns', 'imports', 'mailSequences'])
  const path = `${workspace}/${collection}/${id}`
  const reason = oneOf(form.get('reason'), PAUSE_REASONS)
  const cap = Number(form.get('cap'))
  if (id && collection === 'mailSequences') actOnSequence(services, path, form)
  else if (id && collection) {
    if (action === 'pause' && reason) pauseFor(services, path, reason)
    else if (Object.hasOwn(ACTIONS, action)) ACTIONS[action]?.(services, path)
  } else if (action === 'sending') {
    const isOpen = normalizeWorkspace(records.get(workspace), '').brindlemailSending === true
    records.merge(workspace, { brindlemailSending: !isOpen })
  } else if (action === 'opens') {
    records.merge(standingPath(workspace), {
      countsOpens: !sendingStandingOf(records, workspace).countsOpens,
    })
  } else if (action === 'active' || action === 'review') setSenderStatus(services, workspace, action)
  else if (action === 'cap' && cap >= 1) {
    records.merge(standingPath(workspace), { dailyCap: Math.floor(cap) })
    records.commit(wakeWrites(services, workspace, 'ws_daily'))
  }
}

function workspaceSection(services: Services, workspace: string): Html {
  const { records } = services
  const { brindlemailSending } = normalizeWorkspace(records.get(workspace), '')
  const { status } = normalizeMailSender(records.get(senderPath(workspace)))
  const { countsOpens } = sendingStandingOf(records, workspace)
  const { cap, left } = dailyRoom(services, workspace)
  const sender = status
    ? html`<button name="do" value="${status === 'active' ? 'review' : 'active'}">${
        status === 'active' ? 'Put the sender in review' : 'Make the sender active'
      }</button>`
    : html`<p>Nobody has said yet who the emails come from.</p>`
  return html`<article><form method="post"><p>Sending is ${brindlemailSending ? 'on' : 'off'}.
    Opens are ${countsOpens ? '' : 'not '}counted in new emails. ${left} of ${cap} emails are left for today.</p>
    <div class="row"><button name="do" value="sending">${brindlemailSending ? 'Close' : 'Open'} sending</button>
    <button name="do" value="opens">${countsOpens ? 'Stop counting' : 'Count'} opens</button>${sender}</div>
    <label>Emails a day<input name="cap" inputmode="numeric" value="${cap}"></label>
    <button name="do" value="cap">Set the limit</button></form></article>`
}

const campaignSections = ({ records }: Services, workspace: string): Html[] =>
  records
    .list(
      `${workspace}/campaigns`,
      (_id, { status }) => !['draft', 'sent', undefined].includes(status?.stringValue),
    )
    .map((stored) => {
      const campaign = normalizeCampaign(stored, stored.id)
      const { id, name, status, counts, prep, pauseReason = '' } = campaign
      return html`<article><h2>${name || 'Untitled email'}</h2>
        <p>${status} ${pauseReason}: ${counts.total} of ${prep.mailable} sent</p>
        <form method="post"><input type="hidden" name="in" value="campaigns"><input type="hidden" name="id" value="${id}">
        ${choicesFor(campaign)}</form></article>`
    })

function choicesFor(campaign: Campaign): Html | false {
  const { status } = campaign
  if (status === 'review') {
    return html`<div class="row"><button class="main" name="do" value="approve">Let it go out</button>
      <button name="do" value="sendBack">Send it back</button></div>`
  }
  if (status === 'paused') return html`<button class="main" name="do" value="letGoOn">Let it go on</button>`
  const reasons = PAUSE_REASONS.filter(
    (reason) => reason !== 'user' && (reason !== 'checks' || status === 'preparing'),
  ).map((reason) => html`<option>${reason}</option>`)
  const wait =
    (status === 'scheduled' || isWaiting(campaign)) &&
    html`<button class="main" name="do" value="endWait">End its wait</button>`
  const pause =
    (status === 'preparing' || status === 'sending') &&
    html`<label>Pause it for<select name="reason">${reasons}</select></label>
    <button name="do" value="pause">Pause</button>`
  return html`${wait}${pause}`
}

const importSections = ({ records }: Services, workspace: string): Html[] =>
  records
    .list(`${workspace}/imports`)
    // Whoever came in before a run broke off stays.
    .filter(({ status, movedAt }) => status === 'done' || status === 'partial' || movedAt)
    .map((stored) => normalizeImport(stored, stored.id))
    .filter(({ review }) => review.decision === 'waiting')
    .map(
      ({ id, listName, fileName, result }) => html`<article><h2>${listName ?? fileName ?? 'Contacts'}</h2>
        <p>${result.consents} people who can get emails once this import is cleared.</p>
        <form method="post" class="row"><input type="hidden" name="in" value="imports"><input type="hidden" name="id" value="${id}">
        <button class="main" name="do" value="clear">Clear it</button><button name="do" value="refuse">Refuse it</button>
        </form></article>`,
    )
