/*
 * Turns a form block into a section with an email field, an optional name field and a submit
 * button. The block refers to a form in the render options by id; that form supplies the labels
 * and the public code that the submission goes to. Texts that are missing there fall back to the
 * words of the page's language. The fields can post only on a published page with a well-formed
 * code.
 */
import { type Html, html } from '../../html.ts'
import { FORM_BUTTON_MAX, type PageBlock } from '../document/pageDocument.ts'
import { singleLine } from '../document/pageValues.ts'
import { ledeHtml } from './htmlParts.ts'
import type { PageRenderContext } from './renderContext.ts'

const LABEL_MAX = 40

export function renderForm(block: PageBlock<'form'>, { forms, mode, words }: PageRenderContext): Html {
  const { formId, heading, text, button } = block
  // Object.hasOwn keeps an id such as "constructor" from finding an inherited member. Without a
  // match the block still renders, with default labels.
  const form = formId && forms && Object.hasOwn(forms, formId) ? forms[formId] : undefined
  // The code becomes part of a path, so just 12 lowercase letters and digits pass: "abcdefghij12"
  // gives "/f/abcdefghij12", while a slash or a capital letter leaves the form closed.
  const isOpen = mode === 'publish' && form && /^[a-z0-9]{12}$/.test(form.code)
  const target = isOpen ? html`action="/f/${form.code}" method="post"` : html`action="#form"`
  // The fallback uses || so that an empty label counts as missing too.
  const email = singleLine(form?.emailLabel, LABEL_MAX) || words.email
  const name =
    form?.askName &&
    html`<label>${singleLine(form.nameLabel, LABEL_MAX) || words.name}<input name="first_name" autocomplete="given-name" maxlength="40" required></label>`
  // The block's own text wins over the form's, so one form can have different buttons in different
  // places.
  const buttonLabel = button || singleLine(form?.button, FORM_BUTTON_MAX) || words.join
  // Links to "#form" from renderLink land on this section's id. As the section already has an id,
  // renderPage puts the anchor for previews on the div inside it.
  return html`<section class="b" id="form"><div class="fmw">${heading && html`<h2 class="h2">${heading}</h2>`}${ledeHtml(text)}<form class="fm" ${target}><label>${email}<input type="email" name="email" autocomplete="email" maxlength="254" required></label>${name}<button class="btn" type="submit">${buttonLabel}</button></form><p class="fine">${words.fine}</p></div></section>`
}
