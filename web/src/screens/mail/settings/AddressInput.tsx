/*
 * An input for the part of an address before the @, with the domain shown behind it.
 * `useCleanedText` holds the typed text and connects it to `value`, `normalize` and `onChange`;
 * leaving the field calls `showCleaned`.
 */
import type { ComponentProps } from 'react'
import { normalizeAddress } from '../../../../../shared/buildSlug.ts'
import { useCleanedText } from '../../../components/forms/useCleanedText.ts'

interface AddressInputProps extends Omit<ComponentProps<'input'>, 'value' | 'onChange'> {
  domain?: string
  value: string
  /** Turns a typed name into a valid part of an address. */
  normalize?: (typed: string) => string
  /**
   * Receives the text itself, not a change event as in a plain input.
   */
  onChange: (localPart: string) => void
}

export function AddressInput({
  domain = '',
  value,
  normalize = normalizeAddress,
  onChange,
  ...input
}: AddressInputProps) {
  const { text, setText, showCleaned } = useCleanedText(value, normalize, onChange)
  // The remaining props are spread last, so a caller's `onBlur` or `autoComplete` replaces the one
  // set here.
  return (
    <span className="bm-address-input">
      <input
        autoComplete="off"
        autoCapitalize="none"
        spellCheck={false}
        value={text}
        onChange={({ target }) => setText(target.value)}
        onBlur={showCleaned}
        {...input}
      />
      <span className="bm-muted">@{domain}</span>
    </span>
  )
}
