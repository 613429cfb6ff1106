/*
 * Renders the active and paused mail sequences of a workspace with forms to pause one or to end a
 * person's wait, and carries out those forms. Each form names its sequence in hidden fields, while
 * handleSequenceForm expects the finished path of that sequence from its caller.
 */
import { type Html, html } from '../../shared/html.ts'
import { AUTO_PAUSE_REASONS } from '../../shared/mail/mailSequences.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { parseId, parseOption } from '../../shared/stored.ts'
import { findContactsByAddress } from '../backend/inbox/addressConsent.ts'
import { endPersonsWait, pauseSequenceFor } from '../backend/mail/automations/operator.ts'
import {
  byActive,
  type Enrollment,
  enrollmentsPath,
  normalizeStoredSequence,
  type StoredSequence,
  sequencesPath,
} from '../backend/mail/automations/sequenceRecord.ts'
import type { Services } from '../services.ts'

/**
 * Limits the buttons, not the count: with 35 people waiting, the text says 35 and 20 of them get a
 * button.
 */
const MAX_PEOPLE = 20

/**
 * The filter sees the fields as they are stored, hence stringValue; the records are normalized
 * after it.
 */
export const sequenceSections = (services: Services, workspace: string): Html[] =>
  services.records
    .list(sequencesPath(workspace), (_id, { status }) =>
      ['active', 'paused'].includes(status?.stringValue ?? ''),
    )
    .map((stored) => normalizeStoredSequence(stored, stored.id))
    .map((sequence) => sequenceSection(services, workspace, sequence))

function sequenceSection(services: Services, workspace: string, sequence: StoredSequence): Html {
  const { id, name, kind, status, pauseReason = '', waiting, stats } = sequence
  const people = services.records.find<Enrollment>(
    enrollmentsPath(`${sequencesPath(workspace)}/${id}`),
    byActive,
    'active',
  )
  // An option without a value sends its text, so the text has to be exactly the reason that
  // handleSequenceForm looks up.
  const reasons = AUTO_PAUSE_REASONS.map((reason) => html`<option>${reason}</option>`)
  const hiddenFields = html`<input type="hidden" name="in" value="mailSequences"><input type="hidden" name="id" value="${id}">`
  return html`<article><h2>${name || (kind === 'welcome' ? 'Welcome email' : 'Untitled automation')}</h2>
    <p>${status} ${pauseReason} ${waiting?.reason ?? ''}: ${stats.enrolled} joined, ${stats.sent} emails sent, ${people.length} people waiting</p>
    ${
      status === 'active' &&
      html`<form method="post">${hiddenFields}<label>Pause it for<select name="reason">${reasons}</select></label>
        <button name="do" value="pause">Pause</button></form>`
    }${people.slice(0, MAX_PEOPLE).map(
      (
        person,
      ) => html`<form method="post" class="row">${hiddenFields}<input type="hidden" name="person" value="${person.id}">
        <button name="do" value="endWait">End the wait of ${addressOf(services, workspace, person.id)}</button></form>`,
    )}</article>`
}

/**
 * The id of an enrollment serves as the id of the address consent, which leads to the contact. If
 * no contact has that address any more, the button says "somebody".
 */
const addressOf = (services: Services, workspace: string, consentId: string): string =>
  findContactsByAddress(services, recordPath(workspace, 'addressConsents', consentId))[0]?.email ?? 'somebody'

export function handleSequenceForm(services: Services, path: string, form: URLSearchParams): void {
  const action = form.get('do')
  const reason = parseOption(form.get('reason'), AUTO_PAUSE_REASONS)
  const person = parseId(form.get('person'))
  // An action that lacks its reason or person does nothing, and so does an unknown action.
  if (action === 'pause' && reason) pauseSequenceFor(services, path, reason)
  else if (action === 'endWait' && person) endPersonsWait(services, path, person)
}
