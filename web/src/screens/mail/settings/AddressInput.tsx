import type { ComponentProps } from 'react'

interface AddressInputProps extends Omit<ComponentProps<'input'>, 'onChange'> {
  domain?: string
  onChange: (localPart: string) => void
}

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
