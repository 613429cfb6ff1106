/*
 * Serves a sign-up form on a page of its own, takes the post and thanks the visitor. The handler
 * finds the form by the code in the path, adds the landing page and the language, and then tries
 * the outcomes in a fixed order: closed, thanks, blank or prefilled form, problem, sign-up. An
 * accepted sign-up redirects to the same path with `sent`, which makes the next GET show the
 * thanks. The landing page travels along as `from`, so that the back link and the language stay
 * the same from step to step.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { normalizeBrand } from '../../../../shared/brand/brand.ts'
import { bestTextColor, contrastRatio } from '../../../../shared/colors.ts'
import { type Html, html } from '../../../../shared/html.ts'
import { normalizeEmail } from '../../../../shared/inbox/emailAddress.ts'
import type { Locale } from '../../../../shared/locales.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import { cleanMailLine } from '../../../../shared/mail/document/mailValues.ts'
import { FORM_DEFAULTS } from '../../../../shared/mail/formDefaults.ts'
import type { FormText } from '../../../../shared/mail/mailForm.ts'
import { pagePath, readPagePath } from '../../../../shared/pages/address/pageAddress.ts'
import { brandPath } from '../../../brandRecord.ts'
import type { Records } from '../../../documents/records.ts'
import { type Handler, isSameOrigin, readForm } from '../../../http.ts'
import { customerLocaleOf } from '../../../language.ts'
import { sendPage } from '../../../page.ts'
import type { Services } from '../../../services.ts'
import { isWorkspaceSuspended } from '../../../workspaceFlags.ts'
import { sendUnknownLinkPage } from '../../customerTexts/sendUnknownLinkPage.ts'
import { CUSTOMER_TEXTS } from '../../customerTexts/tables.ts'
import { PAGES_DOMAIN } from '../../pages/getDeploymentUrls.ts'
import { findPublishedPage } from '../../pages/visitors/findPublishedPage.ts'
import { type FoundForm, findForm } from './publicForms.ts'
import { MAX_NAME_LENGTH } from './signUps.ts'
import { type SignUpInput, submitSignUp } from './submitSignUp.ts'

export const FORM_PATH = /^\/f\/([^/]+)$/

/**
 * Applies to the input field and again to the posted value, since a post does not have to come
 * from that field.
 */
const MAX_EMAIL_LENGTH = 254

/**
 * A stored form together with what is known only from the current request.
 */
interface ShownForm extends FoundForm {
  /** The path of the landing page that the visitor came from, or an empty string. */
  page: string
  lang: Locale
}

/**
 * A form that is posted from another site signs nobody up. It only fills in the fields here, and the visitor still has
 * to press the button.
 */
export function formHandler(services: Services): Handler {
  const { records } = services
  return async (request, response, url) => {
    const form = request.method === 'POST' ? await readForm(request) : undefined
    const code = FORM_PATH.exec(url.pathname)?.[1] ?? ''
    const page = findLandingPage(request, url)
    const stored = findForm(records, code)
    const found = stored && { ...stored, page, lang: chooseLanguage(records, stored, page) }
    // Counts for a GET only: a post to an address with `sent` in it is still treated as a new
    // sign-up. A suspended workspace shows no thanks.
    const hasSignedUp =
      !form && url.searchParams.has('sent') && !isWorkspaceSuspended(records, stored?.path ?? '')
    // A form may close between the sign-up and the redirect. The visitor then still gets the
    // thanks, while everybody else sees that the form is closed.
    if (!found?.isOpen && !(found && hasSignedUp)) {
      sendClosedPage(records, response, found)
      return
    }
    const typed = {
      email: cleanMailLine(form?.get('email'), MAX_EMAIL_LENGTH),
      firstName: cleanMailLine(form?.get('first_name'), MAX_NAME_LENGTH),
    }
    if (hasSignedUp) {
      sendThanks(records, response, found)
      return
    }
    if (!form || !isSameOrigin(request)) {
      sendForm(records, response, found, typed)
      return
    }
    const email = normalizeEmail(typed.email)
    if (!email) {
      // Gives back what the visitor typed, not a normalized form of it, so that they can correct
      // it.
      sendForm(records, response, found, typed, 'noAddress')
      return
    }

    // Drops a name that was posted although the form does not ask for one.
    const firstName = found.form.askName ? typed.firstName : ''
    const outcome = submitSignUp(services, found, { email, firstName }, found.lang)
    if (outcome === 'fullMailbox') {
      sendForm(records, response, found, typed, outcome)
      return
    }
    // An accepted sign-up from a landing page gives `?sent&from=…`. With any other outcome that
    // gets here `sent` is left out, so the visitor lands on the form and not on the thanks.
    const query = [outcome === 'accepted' && 'sent', page && new URLSearchParams({ from: page })]
      .filter(Boolean)
      .join('&')
    response.writeHead(303, { Location: url.pathname + (query && `?${query}`) }).end()
  }
}

/**
 * Prefers `from` to the Referer header, and works on the pages domain only. The result is put
 * together again from the handle and slug that were read, so text that is no page path gives an
 * empty string and no back link.
 */
function findLandingPage({ headers }: IncomingMessage, { hostname, searchParams }: URL): string {
  if (hostname !== PAGES_DOMAIN) return ''
  const { referer = '' } = headers
  // `canParse` has to come first, because `new URL` throws on a missing or broken address. A page
  // on another host does not count as a landing page.
  const refererPath =
    URL.canParse(referer) && new URL(referer).host === headers.host && new URL(referer).pathname
  const page = readPagePath(searchParams.get('from') || refererPath || '')
  return page ? pagePath(page.handle, page.slug) : ''
}

/**
 * The language of the published landing page wins. Without such a page, or if it has no language,
 * the workspace's language for customers applies.
 */
const chooseLanguage = (records: Records, { workspace }: FoundForm, page: string): Locale =>
  (page && findPublishedPage(records, workspace, readPagePath(page)?.slug ?? '')?.lang) ||
  customerLocaleOf(records, workspace)

/**
 * A known form that is closed gets a page with the business's name, in the chosen language and
 * with a way back. For an unknown code there is neither, so it gets a general page with status
 * 404.
 */
function sendClosedPage(records: Records, response: ServerResponse, found: ShownForm | undefined): void {
  if (found) {
    const { lang } = found
    const content = [html`<p>${CUSTOMER_TEXTS[lang].form.closed}</p>`, renderBackLink(found)]
    sendPage(response, getBusinessName(records, found), content, lang)
    return
  }
  response.statusCode = 404
  sendUnknownLinkPage(response, ({ form }) => form.closed)
}

const renderBackLink = ({ page, lang }: ShownForm): Html =>
  html`${page && html`<p><a href="${page}">${CUSTOMER_TEXTS[lang].form.back}</a></p>`}`

const getBusinessName = (records: Records, { workspace }: FoundForm): string =>
  cleanBusinessName(records.readOrEmpty('workspaces', workspace).name)

/**
 * `problem` is also the key of its message in `CUSTOMER_TEXTS`, so a new problem needs a text
 * under the same name.
 */
function sendForm(
  records: Records,
  response: ServerResponse,
  found: ShownForm,
  { email, firstName }: SignUpInput,
  problem?: 'noAddress' | 'fullMailbox',
): void {
  const { form, page, lang } = found
  const textOf = (text: FormText) => form[text] || FORM_DEFAULTS[lang][text]
  // Only a bad address marks the field as invalid. With `fullMailbox` the message is shown, but
  // the field stays unmarked.
  const invalidAttributes = problem === 'noAddress' && html` aria-invalid="true" aria-describedby="error"`
  const name = html`<label>${textOf('nameLabel')}
    <input name="first_name" autocomplete="given-name" maxlength="${MAX_NAME_LENGTH}" value="${firstName}"></label>`
  // The action replaces the whole query, which drops `sent`. It has to name `from` itself, because
  // the Referer of the post is this form and no longer the landing page.
  const content = html`<p class="text">${textOf('text')}</p><article><form method="post" action="?${page && new URLSearchParams({ from: page }).toString()}">
    ${form.askName && name}
    <label>${textOf('emailLabel')}<input type="email" name="email" autocomplete="email" required
      maxlength="${MAX_EMAIL_LENGTH}" value="${email}"${invalidAttributes}></label>
    ${problem && html`<p id="error" role="alert">${CUSTOMER_TEXTS[lang].form[problem]}</p>`}
    <button class="main">${textOf('button')}</button></form></article>
    <small>${CUSTOMER_TEXTS[lang].form.confirmationHint}</small>`
  sendPage(response, textOf('heading'), content, lang, renderHead(records, found))
}

function sendThanks(records: Records, response: ServerResponse, found: ShownForm): void {
  const { page, lang } = found
  const { sent, noMailHint } = CUSTOMER_TEXTS[lang].form
  // Leaves out `sent`, so the link in the hint leads back to the empty form.
  const from = page && new URLSearchParams({ from: page }).toString()
  const content = html`<article><p class="text">${found.form.success || FORM_DEFAULTS[lang].success}</p></article>
    <p><a href="?${from}">${noMailHint}</a></p>${renderBackLink(found)}`
  sendPage(response, sent, content, lang, renderHead(records, found))
}

const CARD_BACKGROUNDS = ['#ffffff', '#10293a']
/**
 * Must be reached on both cards. By the usual WCAG formula, white has a contrast of 1 on the first
 * card and black about 1.4 on the second, so neither would colour the button.
 */
const MIN_BUTTON_CONTRAST = 2

const STYLE = html`<style>body{padding-top:clamp(2rem,12vh,7rem)}main,.business{max-width:28rem}
.business{margin:0 auto .5rem;font-weight:600}h1{margin:0 0 .75rem;text-wrap:balance}.text{white-space:pre-line}
form>:first-child{margin-top:0}label{font-weight:600}label input[name]{margin-top:.375rem;font-weight:400}
form button.main{width:100%;margin-top:.25rem}#error{color:light-dark(#a3262a,#ffb3ae)}</style>`

/** The button gets the brand's accent colour only if it is visible in light and dark mode. */
function renderHead(records: Records, found: FoundForm): Html {
  const kit = records.field(brandPath(found.workspace), 'kit')
  const { accent } = normalizeBrand({ kit }).kit ?? {}
  const isVisible =
    accent && CARD_BACKGROUNDS.every((card) => contrastRatio(accent, card) >= MIN_BUTTON_CONTRAST)
  // Sets the text colour along with the background, since the page's own text colour may not be
  // readable on the accent. Without a visible accent the button keeps the page's style.
  const colors =
    isVisible && html`<style>form button.main{background:${accent};color:${bestTextColor(accent)}}</style>`
  return html`${STYLE}${colors}<header class="business">${getBusinessName(records, found)}</header>`
}
