import { html } from '../../../../../../shared/html.ts'
import type { T } from '../../../../i18n/useT.ts'

/**
 * A sign-up form for the business's own web site. Submitting it opens `link`, the form's page on Brindlemark, with the
 * typed address filled in.
 */
export const formEmbedHtml = (link: string, t: T): string =>
  html`<form action="${link}" method="post">
  <input type="email" name="email" placeholder="${t('email.forms.embedPlaceholder')}" required>
  <button type="submit">${t('email.forms.embedButton')}</button>
</form>`.markup
