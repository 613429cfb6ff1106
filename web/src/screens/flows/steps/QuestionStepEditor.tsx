/*
 * Edits a question step: the question, the type of answer, the contact field that takes the answer
 * and the text for an invalid answer. The chosen type decides what else is shown: labels for two
 * buttons with yes or no, and a hint with birthdays. Most inputs are bound to one property, while
 * the field picker changes two together.
 */
import { QUESTION_ANSWER_TYPES, type QuestionAnswerType } from '../../../../../shared/flows/flow.ts'
import { ButtonTextField } from '../../../components/flows/ButtonTextField.tsx'
import { TextField } from '../../../components/flows/TextField.tsx'
import { Field } from '../../../components/forms/Field.tsx'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import { FieldKeyPicker } from './FieldKeyPicker.tsx'
import type { StepEditorProps } from './stepProps.ts'

/**
 * The picker reads `key` and `fieldLabel` directly from the step and returns both. They must be
 * stored together: picking an existing field sends an undefined `fieldLabel`, which has to
 * overwrite a name typed earlier, or the picker would keep its text field open. The type it also
 * passes for a picked field is not used here.
 */
export function QuestionStepEditor({ step, onChange, context }: StepEditorProps<'question'>) {
  const { t } = useT()
  // The yes and no inputs show default words from `customerT` only as placeholders, so an empty
  // label stays empty in the step.
  const field = bindFields(step, onChange)
  return (
    <>
      <TextField label={t('flows.adv.question.text')} rows={2} {...field('text')} />
      <Field label={t('flows.adv.question.answer')}>
        <select
          value={step.answer}
          onChange={({ target }) => field('answer').onChange(target.value as QuestionAnswerType)}
        >
          {QUESTION_ANSWER_TYPES.map((type) => (
            <option key={type} value={type}>
              {t(`flows.adv.question.type.${type}`)}
            </option>
          ))}
        </select>
      </Field>
      {step.answer === 'yesno' && (
        <div className="bm-flow-pair">
          <ButtonTextField
            label={t('flows.adv.question.yes')}
            placeholder={context.customerT('common.yes')}
            {...field('yesLabel')}
          />
          <ButtonTextField
            label={t('flows.adv.question.no')}
            placeholder={context.customerT('common.no')}
            {...field('noLabel')}
          />
        </div>
      )}
      <Field
        label={t('flows.adv.question.key')}
        hint={step.answer === 'birthday' && t('flows.adv.question.birthdayHint')}
      >
        <FieldKeyPicker
          fieldDefs={context.fieldDefs}
          creates
          choice={step}
          onChange={(choice) => onChange({ ...step, ...choice })}
        />
      </Field>
      <TextField
        label={t('flows.adv.question.invalid')}
        hint={t('flows.adv.question.invalidHint')}
        rows={2}
        aria-required={false}
        {...field('invalidText')}
      />
    </>
  )
}
