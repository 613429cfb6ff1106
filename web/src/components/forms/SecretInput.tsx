import type { ComponentProps } from 'react'
import './SecretInput.css'

/** For a key of another service. Browsers would offer to keep what is typed into a field for passwords. */
export function SecretInput({ className = '', ...others }: ComponentProps<'input'>) {
  return (
    <input
      className={`bm-secret ${className}`.trim()}
      autoComplete="off"
      autoCapitalize="none"
      autoCorrect="off"
      spellCheck={false}
      data-1p-ignore
      data-bwignore
      data-lpignore="true"
      {...others}
    />
  )
}
