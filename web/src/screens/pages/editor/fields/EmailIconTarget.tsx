/*
 * Lets the member choose where an e-mail icon leads, without storing the choice: it is derived
 * from the link on every render. Choosing an option writes a new link through `onChange`, and the
 * next render classifies that one.
 */
import { useId } from 'react'
import { formUrl } from '../../../../../../shared/pages/address/pageAddress.ts'
import { classifyHref } from '../../../../../../shared/pages/document/socialItem.ts'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'
import { config } from '../../../../config.ts'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'

const HINTS: Partial<Record<string, MessageKey>> = {
  '': 'pages.field.emailPickHint',
  form: 'pages.field.emailFormHereHint',
  mailto: 'pages.field.emailAddressHint',
}

interface EmailIconTargetProps {
  href: string
  ctx: PagePreviewContext
  hasForm: boolean
  canEdit: boolean
  onChange: (href: string) => void
}

/**
 * Asks where a page's e-mail icon leads: to a sign-up form or to an e-mail address. For an address, the link becomes
 * "mailto:", and the member types the rest in the field below. Hidden for any other link, such as the finished
 * "mailto:hej@salong.se".
 */
export function EmailIconTarget({ href, ctx, hasForm, canEdit, onChange }: EmailIconTargetProps) {
  const { t } = useT()
  const hintId = useId()
  const urlOf = (code: unknown) => formUrl(config.pagesDomain, code)
  // A form without an `enabled` field counts as enabled. Forms that get no address are left out,
  // since choosing one would give an empty link.
  const forms = ctx.formList.filter(({ enabled, code }) => enabled !== false && urlOf(code))
  // Uses the same filtered list as the options below, so a link isn't matched to a form that the
  // menu doesn't offer.
  const choice = classifyHref(href, forms, config.pagesDomain)
  // Null hides the whole choice. An empty string is different: nothing is picked yet, and the menu
  // shows its placeholder.
  if (choice === null) return null

  // "form" and "mailto" are fixed choices; any other value is the id of a form, whose public
  // address becomes the link.
  function choose(next: string) {
    if (next === 'form') onChange('#form')
    else if (next === 'mailto') onChange('mailto:')
    else onChange(urlOf(forms.find(({ id }) => id === next)?.code))
  }

  // "form" stays in the menu while it is the current choice, even if the page no longer has a
  // form. Otherwise the select would have no option for its value.
  return (
    <>
      <select
        className="bm-input"
        aria-label={t('pages.field.emailGoes')}
        aria-describedby={hintId}
        disabled={!canEdit}
        value={choice}
        onChange={({ target }) => choose(target.value)}
      >
        <option value="" disabled>
          {t('pages.field.emailPick')}
        </option>
        {(hasForm || choice === 'form') && <option value="form">{t('pages.field.emailFormHere')}</option>}
        {forms.map(({ id, name }) => (
          <option key={id} value={id}>
            {t('pages.field.emailFormLink', { name: name || id })}
          </option>
        ))}
        <option value="mailto">{t('pages.field.emailAddress')}</option>
      </select>
      <p id={hintId} className="bm-hint">
        {t(HINTS[choice] ?? 'pages.field.emailFormLinkHint')}
      </p>
    </>
  )
}
