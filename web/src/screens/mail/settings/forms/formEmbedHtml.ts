import { html } from '../../../../../../shared/html.ts'
import type { T } from '../../../../i18n/useT.ts'

/** A form for the business's own web site. What somebody types there stands on the form's page, where they go on. */
export const formEmbedHtml = (link: string, t: T): string =>
  html`<form action="${link}" method="post">
  <input type="email" name="email" placeholder="${t('email.forms.embedPlaceholder')}" required>
  <button type="submit">${t('email.forms.embedButton')}</button>
</form>`.markup
