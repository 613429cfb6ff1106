import { useT } from '../../../i18n/useT.ts'
import { fieldsOf } from './fieldsOf.ts'
import type { GroupProps } from './groupProps.ts'
import { TextField } from './TextField.tsx'

export function AiInstructionField({ value, onChange }: GroupProps<'aiReply'>) {
  const { t } = useT()
  return (
    <TextField
      label={t('flows.addons.aiInstruction')}
      hint={t('flows.addons.aiHint')}
      rows={3}
      maxLength={1500}
      {...fieldsOf(value, onChange)('instruction')}
    />
  )
}
