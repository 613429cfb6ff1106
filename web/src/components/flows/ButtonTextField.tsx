/*
 * Shows an error once the trimmed text exceeds the limit for buttons; props come last, so a
 * caller's own name or error wins.
 */
import type { ComponentProps } from 'react'
import { MAX_BUTTON_LENGTH } from '../../../../shared/flows/flow.ts'
import { useT } from '../../i18n/useT.ts'
import { TextField } from './TextField.tsx'

export function ButtonTextField(props: ComponentProps<typeof TextField>) {
  const { t } = useT()
  const isTooLong = props.value.trim().length > MAX_BUTTON_LENGTH
  return <TextField name="button-text" error={isTooLong && t('flows.err.buttonLong')} {...props} />
}
