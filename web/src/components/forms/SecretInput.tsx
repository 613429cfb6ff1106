import type { ComponentProps } from 'react'
import './SecretInput.css'

/** A text field whose style sheet hides the value. Browsers would offer to store the value of a password field. */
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
