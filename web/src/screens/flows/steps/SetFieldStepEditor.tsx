import { type FieldDef, fieldTypeOf } from '../../../../../shared/inbox/fieldDef.ts'
import { FieldValueInput } from '../../../components/inbox/contact/FieldValueInput.tsx'
import { Field } from '../../../components/ui/Field.tsx'
import { useT } from '../../../i18n/useT.ts'
import { FieldKeyPicker } from './FieldKeyPicker.tsx'
import type { StepEditorProps } from './stepProps.ts'

export function SetFieldStepEditor({ step, onChange, source }: StepEditorProps<'setField'>) {
  const { t } = useT()

  const fieldFor = (key: string, type?: string): FieldDef =>
    source.fieldDefs.find(({ id }) => id === key) ?? { id: key, label: key, type: fieldTypeOf(type) }
  const field = fieldFor(step.key, step.fieldType)

  function changeKey(key: string, fieldType?: string) {
    // What fits the old field may not fit the new one.
    const fits = fieldFor(key, fieldType).type === field.type
    onChange({ ...step, key, fieldType, value: fits ? step.value : '' })
  }

  return (
    <>
      <Field label={t('flows.adv.field.key')}>
        <FieldKeyPicker fieldDefs={source.fieldDefs} value={step.key} onChange={changeKey} />
      </Field>
      <Field label={t('flows.adv.field.value')} hint={t('flows.adv.field.clear')}>
        <FieldValueInput
          def={field}
          maxLength={500}
          value={String(step.value)}
          onChange={(value) => onChange({ ...step, value, fieldType: field.type })}
        />
      </Field>
    </>
  )
}
