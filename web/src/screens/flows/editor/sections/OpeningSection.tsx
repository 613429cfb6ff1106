/*
 * Lets the member skip the opening message or edit its fields, which are shown while it is on.
 */
import { SwitchToggle } from '../../../../components/forms/SwitchToggle.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { OpeningFields } from '../../steps/ReplyFields.tsx'
import { bindField, type SectionProps } from './sectionProps.ts'

export function OpeningSection(props: SectionProps) {
  const { t } = useT()
  // `onChange` replaces the whole `opening` object. The switch therefore spreads `value`, which
  // keeps the texts while the opening is skipped.
  const { value, onChange } = bindField(props, 'opening')
  return (
    <>
      <p>{t('flows.opening.hint')}</p>
      <SwitchToggle
        label={t('flows.opening.skip')}
        checked={!value.on}
        onChange={(isSkipped) => onChange({ ...value, on: !isSkipped })}
      />
      {value.on && <OpeningFields value={value} onChange={onChange} />}
    </>
  )
}
