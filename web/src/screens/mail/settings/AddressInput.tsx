import type { ComponentProps } from 'react'

interface AddressInputProps extends Omit<ComponentProps<'input'>, 'onChange'> {
  /** What stands after the "@". */
  domain?: string
  onChange: (localPart: string) => void
}

/** The part of an address before the "@". */
export const AddressInput = ({ domain = '', onChange, ...input }: AddressInputProps) => (
  <span className="bm-address-input">
    <input
      autoComplete="off"
      autoCapitalize="none"
      spellCheck={false}
      onChange={({ target }) => onChange(target.value.toLowerCase().replace(/\s/g, ''))}
      {...input}
    />
    <span className="bm-muted">@{domain}</span>
  </span>
)
