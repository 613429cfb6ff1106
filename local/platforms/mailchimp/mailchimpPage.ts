/*
 * Renders the lists of the simulated Mailchimp accounts and lets a tester change a member's
 * status. Each person is a small form that carries the ids of account, list and member, since the
 * same member id can occur in several lists. A POST checks these values, hands the status to the
 * account and redirects, and the page is then built again from the records.
 */
import type { MailchimpAudience } from '../../../shared/apps/mailchimp.ts'
import { type Html, html, joinHtml } from '../../../shared/html.ts'
import { parseId, parseOption } from '../../../shared/stored.ts'
import { type Handler, isSameOrigin, readForm } from '../../http.ts'
import { sendPage } from '../../page.ts'
import type { Services } from '../../services.ts'
import { KEYS_PATH } from '../keysPage.ts'
import { type MailchimpMember, MEMBER_STATUSES } from './createSamplePeople.ts'
import { listOpenedAccounts, type MailchimpAccount } from './mailchimpAccounts.ts'

export const MAILCHIMP_PATH = '/local/mailchimp'

/** A page on which testers see the members of the simulated Mailchimp lists, and change their status. */
export function mailchimpHandler(services: Services): Handler {
  return async (request, response) => {
    // Covers only accounts that already have a record, so opening this page doesn't fill an
    // account with sample people.
    const accounts = listOpenedAccounts(services)
    if (request.method === 'POST') {
      const form = await readForm(request)
      const account = accounts.get(form.get('account') ?? '')
      const [listId, memberId] = [parseId(form.get('list')), parseId(form.get('member'))]
      const status = parseOption(form.get('status'), MEMBER_STATUSES)
      // If a value is missing or not accepted, or the account isn't open, nothing changes and the
      // redirect still follows.
      if (isSameOrigin(request) && listId && memberId && status) {
        account?.setStatus(listId, memberId, status)
      }
      response.writeHead(303, { Location: MAILCHIMP_PATH }).end()
      return
    }
    const none = html`<p>No account is connected yet. <a href="${KEYS_PATH}">Copy a key</a>, and paste it in Brindlemark.</p>`
    const sections = Array.from(accounts, ([id, account]) => accountSection(id, account))
    sendPage(response, 'Mailchimp', sections.length > 0 ? sections : none)
  }
}

function accountSection(accountId: string, account: MailchimpAccount): Html {
  const lists = account.listAudiences().map((list, index) => {
    // The newest sign-ups come first. People without a date count as time 0 and end up last.
    const people = account
      .listMembers(list.id)
      .sort((a, b) => (b.signedUpAt?.getTime() ?? 0) - (a.signedUpAt?.getTime() ?? 0))
      .map((member) => personForm(accountId, list, member))
    // The first list starts unfolded. The first number counts people of every status, the second
    // only the subscribed ones.
    return html`<details${index === 0 && html` open`}><summary>${list.name}: ${people.length} people,
      ${list.members ?? 0} subscribed</summary>${joinHtml(people, html`<hr>`)}</details>`
  })
  return html`<article><h2>${account.name}</h2>${lists}</article>`
}

function personForm(accountId: string, list: MailchimpAudience, member: MailchimpMember): Html {
  const { id, email, status, fields, tags } = member
  // Fields with an empty value are left out: a person without a phone number gets no `Phone:`
  // line.
  const known = Object.entries(fields).flatMap(([name, text]) => (text ? `${name}: ${text}` : []))
  if (tags.length > 0) known.push(`Tags: ${tags.join(', ')}`)
  const options = MEMBER_STATUSES.map(
    (one) => html`<option${one === status && html` selected`}>${one}</option>`,
  )
  // There is no button, because choosing another status submits the form at once.
  return html`<form method="post"><input type="hidden" name="account" value="${accountId}">
    <input type="hidden" name="list" value="${list.id}">
    <input type="hidden" name="member" value="${id}">
    <label><b>${email}</b>
    <select name="status" onchange="this.form.submit()">${options}</select></label>
    <small>${joinHtml(known, html`<br>`)}</small></form>`
}
