/*
 * A link field that hands on what is typed as it is. When the focus leaves, the address completed
 * by `addMissingProtocol` follows, but only if it differs from the value.
 */
import type { ComponentProps } from 'react'
import { addMissingProtocol } from '../../../../shared/links.ts'
import { TextField } from './TextField.tsx'

type UrlFieldProps = Pick<ComponentProps<typeof TextField>, 'label' | 'hint' | 'value' | 'onChange'>

export function UrlField({ value, onChange, ...field }: UrlFieldProps) {
  const completeUrl = addMissingProtocol(value)
  return (
    <TextField
      type="url"
      maxLength={2000}
      placeholder="https://"
      value={value}
      onChange={onChange}
      onBlur={() => completeUrl !== value && onChange(completeUrl)}
      {...field}
    />
  )
}
