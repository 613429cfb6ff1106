/*
 * Renders the controls for trying out what could happen around a conversation: time passing, a
 * purchase, a growth link, or trouble with delivery. Each control is a small form of its own, so a
 * tap or a selection sends one change. The two selects show the setting that is stored for this
 * conversation.
 */
import { FAILURE_REASONS } from '../../shared/flows/commentFailure.ts'
import type { PurchaseEvent } from '../../shared/flows/flow.ts'
import { listFlowsOnChannel } from '../../shared/flows/listFlowsOnChannel.ts'
import { type Html, html } from '../../shared/html.ts'
import { listFlows } from '../backend/flows/flowRecords.ts'
import { DELIVERIES, deliveryOf } from './deliveries.ts'
import type { Phone } from './phone.ts'
import { privateReplyErrorOf } from './privateReplyErrors.ts'
import { DURATIONS } from './simulateTimeFor.ts'

const PURCHASES: Record<PurchaseEvent, string> = { booking: 'Book a time', sale: 'Buy something' }

export function whatIfHtml(phone: Phone): Html {
  const { services, conversationPath } = phone
  // Each pair is the stored reason and its label, so "a_b" would read "fail: a b".
  const troubles = FAILURE_REASONS.map((reason) => [reason, `fail: ${reason.replaceAll('_', ' ')}`])
  const isKnown = services.records.get(conversationPath) !== undefined
  // Spreading false adds nothing, so somebody without a conversation record gets the STOP button
  // but no purchases.
  return html`${buttonRow('Time passes', 'passes', DURATIONS)}
    ${buttonRow('They', 'does', { ...(isKnown && PURCHASES), stop: 'Write STOP' })}
    ${growthLinksHtml(phone)}
    ${select('delivery', 'Messages to them', Object.entries(DELIVERIES), deliveryOf(services, conversationPath))}
    ${select('commentTrouble', 'Private answers to their comments', [['', 'arrive'], ...troubles], privateReplyErrorOf(services, conversationPath))}`
}

function growthLinksHtml({ services, workspace, channel }: Phone): Html {
  const flows = listFlowsOnChannel(listFlows(services, workspace, 'ref_link'), 'ref_link', channel.id)
  // The empty array drops flows without a code, so they leave no blank option in the list.
  const codes = flows.flatMap(({ trigger }) => trigger.refCode ?? [])
  const options = codes.map((code) => html`<option value="${code}">`)
  return html`<form method="post"><label for="ref">They open a growth link with the code</label><div class="write">
    <input id="ref" name="ref" list="codes" required maxlength="40" autocomplete="off" value="${codes[0]}">
    <button>Open</button></div><datalist id="codes">${options}</datalist></form>`
}

function buttonRow(title: string, name: string, choices: Record<string, string>): Html {
  const buttons = Object.entries(choices).map(
    ([value, label]) => html`<button name="${name}" value="${value}">${label}</button>`,
  )
  return html`<form method="post"><p>${title}</p><div class="row" id="${name}" data-live>${buttons}</div></form>`
}

/**
 * When nothing is stored, current falls back to the empty string. For private answers that selects
 * "arrive", the option with the empty key.
 */
function select(name: string, label: string, options: string[][], current = ''): Html {
  const choices = options.map(
    ([key = '', text = '']) =>
      html`<option value="${key}"${key === current && html` selected`}>${text}</option>`,
  )
  // requestSubmit fires a submit event, which submit() would not, so a script that listens for
  // forms also catches this one.
  return html`<form method="post"><label>${label}
    <select name="${name}" onchange="this.form.requestSubmit()">${choices}</select></label></form>`
}
