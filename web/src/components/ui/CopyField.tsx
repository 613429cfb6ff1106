/*
 * Shows a text in full, with a button that copies it. The fieldset already has its name from
 * `aria-label`, so the visible label is hidden from screen readers.
 */
import type { ReactNode } from 'react'
import { CopyButton } from './CopyButton.tsx'
import './CopyField.css'

interface CopyFieldProps {
  label: string
  text: string
  copyLabel: string
  copiedLabel: string
  hint?: ReactNode
}

export function CopyField({ label, text, copyLabel, copiedLabel, hint }: CopyFieldProps) {
  return (
    <fieldset className="bm-copy-field" aria-label={label}>
      <span className="bm-label" aria-hidden>
        {label}
      </span>
      <CopyButton text={text} label={copyLabel} copiedLabel={copiedLabel} />
      <pre>{text}</pre>
      {hint && <p className="bm-hint">{hint}</p>}
    </fieldset>
  )
}
