import { type FieldDef, fieldTypeOf } from '../../../../../shared/inbox/fieldDef.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { FieldValueInput } from '../../../components/inbox/contact/FieldValueInput.tsx'
import type { FieldChoice } from '../../../data/flows/flowForm.ts'
import { useT } from '../../../i18n/useT.ts'
import { FieldKeyPicker } from './FieldKeyPicker.tsx'
import type { StepEditorProps } from './stepProps.ts'

export function SetFieldStepEditor({ step, onChange, context }: StepEditorProps<'setField'>) {
  const { t } = useT()

  const findField = (key: string) => context.fieldDefs.find(({ id }) => id === key)
  const field: FieldDef = findField(step.key) ?? {
    id: step.key,
    label: step.key,
    type: fieldTypeOf(step.fieldType),
  }

  /**
   * Picking a field of another type from the list clears the value. While a name is being typed, `pickedType` is
   * missing and the value stays, because a half-typed name may match another field for a moment.
   */
  function changeKey(choice: FieldChoice, pickedType?: string) {
    const fits = pickedType === undefined || pickedType === field.type
    onChange({ ...step, ...choice, fieldType: findField(choice.key)?.type, value: fits ? step.value : '' })
  }

  return (
    <>
      <Field label={t('flows.adv.cond.kind.field')}>
        <FieldKeyPicker fieldDefs={context.fieldDefs} creates choice={step} onChange={changeKey} />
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
