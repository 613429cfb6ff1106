/*
 * Serves a local page that shows how a workspace's e-mail sending stands and lets a tester change
 * it. Without a known workspace in the address it lists the workspaces; with one it renders the
 * sender's limit, the campaigns under way and the sections from sequenceSections.ts. The forms
 * built here post back to the same address, and handleForm picks a backend function from their
 * `do`, `in` and `id` fields. Nothing is kept in memory between requests: after a POST the browser
 * is redirected, and the page is built again from the records.
 */
import { type Html, html } from '../../shared/html.ts'
import { type Campaign, PAUSE_REASONS } from '../../shared/mail/campaign.ts'
import { parseId, parseOption } from '../../shared/stored.ts'
import { normalizeWorkspace } from '../../shared/workspaces/workspaces.ts'
import { buildWakeWrites } from '../backend/mail/automations/wakeSequences.ts'
import { endCampaignWait, isWaiting, setSenderStatus } from '../backend/mail/sending/operator.ts'
import { getDailyLimit, senderPath, sendingStatePath } from '../backend/mail/sending/sendingState.ts'
import { pauseCampaignFor } from '../backend/mail/sending/stopCampaign.ts'
import { type Handler, isSameOrigin, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import { handleSequenceForm, sequenceSections } from './sequenceSections.ts'

/**
 * The id is optional: `/local/mail` matches with an empty group, `/local/mail/w1` captures `w1`,
 * and a further slash does not match.
 */
export const MAIL_DESK_PATH = /^\/local\/mail(?:\/([^/]+))?$/

/**
 * A page on which testers pause a workspace's campaigns and automations, and set how many e-mails it can send a day.
 */
export function mailDeskHandler(services: Services): Handler {
  return async (request, response, url) => {
    // Without an id in the address this becomes `workspaces/undefined`, which leads to the list
    // below as long as no record has that path.
    const workspace = `workspaces/${MAIL_DESK_PATH.exec(url.pathname)?.[1]}`
    const record = services.records.read('workspaces', workspace)
    if (!record) return sendPage(response, 'Who sends emails', workspaceList(services))
    if (request.method === 'POST') {
      const form = await readForm(request)
      // A form from another site is dropped silently; the redirect follows either way.
      if (isSameOrigin(request)) handleForm(services, workspace, form)
      // Status 303 makes the browser load the page with GET, so reloading it doesn't submit the
      // form a second time.
      response.writeHead(303, { Location: url.pathname }).end()
      return
    }
    sendPage(response, record.name ?? '', [
      workspaceSection(services, workspace),
      ...campaignSections(services, workspace),
      ...sequenceSections(services, workspace),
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

/**
 * The same list fills the select and checks the submitted value, so a new reason has to be added
 * only here.
 */
const HOLD_REASONS = ['sample_failed', 'repeat_pause'] as const

/**
 * The target is decided before the action: a form with an id and a known collection goes to that
 * campaign or sequence, and only the others can change the sender as a whole.
 */
function handleForm(services: Services, workspace: string, form: URLSearchParams): void {
  const { records } = services
  const [action = '', id] = [form.get('do') ?? '', parseId(form.get('id'))]
  const collection = parseOption(form.get('in'), ['campaigns', 'mailSequences'])
  // Meaningful only if both `id` and `collection` were accepted, which the branches that use it
  // check first.
  const path = `${workspace}/${collection}/${id}`
  const reason = parseOption(form.get('reason'), PAUSE_REASONS)
  // A missing field gives 0 and text such as `abc` gives NaN. Neither passes `cap >= 1`, so the
  // old limit stays.
  const cap = Number(form.get('cap'))
  if (id && collection === 'mailSequences') handleSequenceForm(services, path, form)
  else if (id && collection) {
    if (action === 'pause' && reason) pauseCampaignFor(services, path, reason)
    else if (action === 'endWait') endCampaignWait(services, path)
  } else if (action === 'hold') {
    // The field has the same name as a campaign's pause reason, but is checked against a different
    // list.
    const holdReason = parseOption(form.get('reason'), HOLD_REASONS)
    if (holdReason) setSenderStatus(services, workspace, 'review', holdReason)
  } else if (action === 'cap' && cap >= 1) {
    // Fractions are cut off, so 2.9 is stored as 2. The cap is stored before the wake writes are
    // built, so the new limit is already in the records by then.
    records.merge(sendingStatePath(workspace), { dailyCap: Math.floor(cap) })
    records.commit(buildWakeWrites(services, workspace, 'ws_daily'))
  }
}

function workspaceSection(services: Services, workspace: string): Html {
  const { status } = services.records.readOrEmpty('mailSettings', senderPath(workspace))
  const { cap, left } = getDailyLimit(services, workspace)
  const reasons = HOLD_REASONS.map((reason) => html`<option>${reason}</option>`)
  const hold = html`<form method="post"><label>Put the sender on hold for<select name="reason">${reasons}</select></label>
    <button name="do" value="hold">Put on hold</button></form>`
  // The limit's form is there in any status, but the hold form appears only while the sender is
  // active.
  return html`<article><form method="post"><p>${left} of ${cap} emails are left for today.</p>
    <label>Emails a day<input name="cap" inputmode="numeric" value="${cap}"></label>
    <button name="do" value="cap">Set the limit</button></form>
    ${status === 'active' && hold}
    <p><small>What waits for an answer stands on <a href="/admin">the operator's desk</a>.</small></p></article>`
}

/**
 * The filter sees raw stored fields, hence `stringValue`. A campaign without a status yields
 * undefined, which is in the list, so it is left out together with drafts and sent ones.
 */
const campaignSections = ({ records }: Services, workspace: string): Html[] =>
  records
    .listIn(
      workspace,
      'campaigns',
      (_id, { status }) => !['draft', 'sent', undefined].includes(status?.stringValue),
    )
    .map((campaign) => {
      const { id, name, status, counts, prep, pauseReason = '' } = campaign
      return html`<article><h2>${name || 'Untitled email'}</h2>
        <p>${status} ${pauseReason}: ${counts.total} of ${prep.mailable} sent</p>
        <form method="post"><input type="hidden" name="in" value="campaigns"><input type="hidden" name="id" value="${id}">
        ${buildActionFields(campaign)}</form></article>`
    })

function buildActionFields(campaign: Campaign): Html | false {
  const { status } = campaign
  if (status === 'review' || status === 'paused') return false
  // `user` is not offered, and `checks` only while the campaign is preparing, so one that is
  // sending gets neither.
  const reasons = PAUSE_REASONS.filter(
    (reason) => reason !== 'user' && (reason !== 'checks' || status === 'preparing'),
  ).map((reason) => html`<option>${reason}</option>`)
  // The wait button and the pause fields are decided independently: a sending campaign that also
  // waits gets both, a scheduled one gets only the button.
  const wait =
    (status === 'scheduled' || isWaiting(campaign)) &&
    html`<button class="main" name="do" value="endWait">End its wait</button>`
  const pause =
    (status === 'preparing' || status === 'sending') &&
    html`<label>Pause it for<select name="reason">${reasons}</select></label>
    <button name="do" value="pause">Pause</button>`
  return html`${wait}${pause}`
}
