/*
 * Binds the `instruction` of an AI reply to a text field, whose length limit comes from the shared
 * flow definitions, so a change there applies here too.
 */
import { MAX_TEXT_LENGTHS } from '../../../../../shared/flows/flow.ts'
import { TextField } from '../../../components/flows/TextField.tsx'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import type { FormFieldProps } from './formFieldProps.ts'

export function AiInstructionField({ value, onChange }: FormFieldProps<'aiReply'>) {
  const { t } = useT()
  return (
    <TextField
      label={t('flows.addons.aiInstruction')}
      hint={t('flows.addons.aiHint')}
      rows={3}
      maxLength={MAX_TEXT_LENGTHS.instruction}
      {...bindFields(value, onChange)('instruction')}
    />
  )
}
