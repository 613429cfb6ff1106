import type { ComponentProps } from 'react'
import './SecretInput.css'

/** With `type="password"`, browsers would offer to store the value as a password. */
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
