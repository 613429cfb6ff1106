/*
 * Offers the template and the language of a brand's voice as two selections. Both show the values
 * held by `edit` and pass a pick straight to its change functions, so nothing is kept here.
 */
import { VOICE_LANGUAGES } from '../../../../../shared/brand/brand.ts'
import { brandTemplates, templateLabel } from '../../../../../shared/brand/brandTemplates.ts'
import { ActionSelect } from '../../../components/forms/ActionSelect.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useT } from '../../../i18n/useT.ts'
import { languageName } from './languageName.ts'
import type { VoiceEdit } from './useVoiceEdit.ts'

interface VoiceChoicesProps {
  edit: VoiceEdit
}

export function VoiceChoices({ edit }: VoiceChoicesProps) {
  const { t, locale } = useT()
  // `starter` can be absent, in which case the empty option is selected.
  const { language, starter } = edit.fields
  // A stored language outside `VOICE_LANGUAGES` gets an option of its own ahead of the others.
  // Without it, no option would match the current value. An unset language is empty and adds
  // nothing, as the empty option already covers it.
  const isOther = language && !VOICE_LANGUAGES.some((code) => code === language)
  return (
    <>
      <Field label={t('brand.template')}>
        <ActionSelect value={starter?.key ?? ''} onPick={edit.changeStarter}>
          <option value="">{t('brand.templatePick')}</option>
          {brandTemplates.map((template) => (
            <option key={template.key} value={template.key}>
              {templateLabel(template, locale)}
            </option>
          ))}
        </ActionSelect>
      </Field>
      <Field label={t('brand.language')} hint={t(language ? 'brand.langHint' : 'brand.langUnsetHint')}>
        <ActionSelect value={language} onPick={edit.changeLanguage}>
          <option value="">{t('brand.langUnset')}</option>
          {[...(isOther ? [language] : []), ...VOICE_LANGUAGES].map((code) => (
            <option key={code} value={code}>
              {languageName(t, code)}
            </option>
          ))}
        </ActionSelect>
      </Field>
    </>
  )
}
