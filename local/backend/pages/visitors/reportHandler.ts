/*
 * Lets visitors report a published page. A GET shows the form, and a valid POST stores the report
 * and redirects to a page of thanks. Input with a problem brings the form back with what was
 * entered and a message. The form carries an id from the first display to the stored report, which
 * ties repeated submissions together.
 */
import type { ServerResponse } from 'node:http'
import { html } from '../../../../shared/html.ts'
import { normalizeEmail } from '../../../../shared/inbox/emailAddress.ts'
import { multiLine, singleLine } from '../../../../shared/pages/document/pageValues.ts'
import { REPORT_REASONS } from '../../../../shared/pages/takedown.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { newId, setRecord } from '../../../documents/records.ts'
import { type Handler, isSameOrigin, readForm } from '../../../http.ts'
import { sendPage } from '../../../page.ts'
import type { Services } from '../../../services.ts'
import { CUSTOMER_TEXTS } from '../../customerTexts/tables.ts'
import { pageKeyOf } from '../livePage.ts'
import { buildPageUrl } from '../pageAddresses.ts'
import { findPublishedPageByKey, type PublishedPage } from './findPublishedPage.ts'
import { type PageReport, reportPath } from './reports.ts'
import { sendPageUnavailable } from './visitorHandler.ts'

export const REPORT_PATH = '/_/report'

/**
 * These limits apply twice: as `maxlength` in the form and again in `parseReportForm`, since a
 * request needn't come from the form.
 */
const MAX_DETAILS_LENGTH = 1000
const MAX_EMAIL_LENGTH = 254

/** The form sends its `id` back, so that submitting it twice stores one report. */
interface Draft extends Pick<PageReport, 'details' | 'email'> {
  id: string
  reason: PageReport['reason'] | undefined
}

/**
 * Each value is also the key of its message in the report texts.
 */
type Problem = 'noReason' | 'noAddress'

export function reportHandler(services: Services): Handler {
  const { records, clock } = services
  return async (request, response, url) => {
    const form = request.method === 'POST' ? await readForm(request) : undefined
    const page = findPublishedPageByKey(records, url.searchParams.get('p') ?? '')
    if (!page) return sendPageUnavailable(response, 'missing')
    // Comes before the check of `isOpen`, so that someone who has just sent a report still sees
    // the thanks if the page is closed in the meantime.
    if (!form && url.searchParams.has('sent')) return sendThanks(services, response, page)
    if (!page.isOpen) return sendPageUnavailable(response, 'closed')

    // On a GET this parses an empty form, which gives a new id and empty fields.
    const draft = parseReportForm(form ?? new URLSearchParams())
    const { id, reason, details } = draft
    // A POST from another origin stores nothing. It gets the form with its values filled in, and a
    // person has to send it from here.
    if (!form || !isSameOrigin(request)) return sendForm(services, response, page, draft)
    // An empty address stays empty and is fine, since it is optional. Only one that was entered
    // but can't be normalized is a problem.
    const email = draft.email && normalizeEmail(draft.email)
    if (!reason) return sendForm(services, response, page, draft, 'noReason')
    if (draft.email && !email) return sendForm(services, response, page, draft, 'noAddress')
    // Sending the form twice brings the same id. The first report is kept, and the second request
    // gets the same redirect.
    if (!records.get(reportPath(id))) {
      const report: PageReport = {
        reason,
        details,
        email: email || '',
        at: new Date(clock.now()),
        url: buildPageUrl(services, page.workspace, page.slug),
        key: pageKeyOf(page.workspace, page.pageId),
        workspace: page.workspace,
        title: page.live.name,
      }
      records.commit([setRecord(reportPath(id), { ...report })])
    }
    // 303 makes the browser load the thanks with a GET, so reloading doesn't send the form again.
    // The page was found by `p`, so there is a query to append to: "?p=w1.spring" becomes
    // "?p=w1.spring&sent".
    response.writeHead(303, { Location: `${url.pathname}${url.search}&sent` }).end()
  }
}

function parseReportForm(form: URLSearchParams): Draft {
  // The id becomes part of a record path, so anything but 20 letters and digits is replaced by a
  // new one.
  const id = form.get('id') ?? ''
  return {
    id: /^[A-Za-z0-9]{20}$/.test(id) ? id : newId(),
    reason: parseOption(form.get('reason'), REPORT_REASONS),
    details: multiLine(form.get('details'), MAX_DETAILS_LENGTH),
    email: singleLine(form.get('email'), MAX_EMAIL_LENGTH),
  }
}

const STYLE = html`<style>main{max-width:32rem}fieldset{margin:0;padding:0;border:0}legend,label.text{font-weight:600}legend{margin-bottom:.5rem}
label.one{display:flex;gap:.75rem;align-items:center;min-height:44px;margin:0}label.one input{flex:none;width:1.25rem;height:1.25rem;margin:0}
label.text>*{margin-top:.375rem;font-weight:400}.error{color:light-dark(#a3262a,#ffb3ae)}</style>`

function sendForm(
  services: Services,
  response: ServerResponse,
  page: PublishedPage,
  { id, reason, details, email }: Draft,
  problem?: Problem,
): void {
  const { lang } = page
  const texts = CUSTOMER_TEXTS[lang].report
  // Gives `false` unless this is the current problem, so each message can stand next to its own
  // field.
  const renderProblem = (one: Problem) =>
    problem === one && html`<p class="error" id="error" role="alert">${texts[one]}</p>`
  const invalidAttributes = problem === 'noAddress' && html` aria-invalid="true" aria-describedby="error"`
  const reasons = REPORT_REASONS.map(
    (one) =>
      html`<label class="one"><input type="radio" name="reason" value="${one}" required${
        one === reason && html` checked`
      }>${texts.reasons[one]}</label>`,
  )
  const pageUrl = buildPageUrl(services, page.workspace, page.slug)
  // The form has no `action`, so it posts to its own address and keeps `p`. Browsers drop a line
  // break right after `<textarea>`, so the one before the details keeps a leading line break of
  // the visitor's own.
  const content = html`<p>${texts.intro}</p><p><a href="${pageUrl}">${pageUrl}</a></p>
    <article><form method="post"><input type="hidden" name="id" value="${id}">
    <fieldset><legend>${texts.reasonLabel}</legend>${reasons}${renderProblem('noReason')}</fieldset>
    <label class="text">${texts.details}<textarea name="details" rows="4" maxlength="${MAX_DETAILS_LENGTH}">
${details}</textarea></label>
    <label class="text">${texts.email}<input type="email" name="email" autocomplete="email"
      maxlength="${MAX_EMAIL_LENGTH}" value="${email}"${invalidAttributes}></label>${renderProblem('noAddress')}
    <button class="main">${texts.send}</button></form></article>`
  sendPage(response, texts.title, content, lang, STYLE)
}

function sendThanks(services: Services, response: ServerResponse, page: PublishedPage): void {
  const { lang } = page
  const { thanks, received, back } = CUSTOMER_TEXTS[lang].report
  const pageUrl = buildPageUrl(services, page.workspace, page.slug)
  sendPage(response, thanks, html`<p>${received}</p><p><a href="${pageUrl}">${back}</a></p>`, lang)
}
