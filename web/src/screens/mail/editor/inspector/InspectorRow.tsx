/*
 * Groups controls in a fieldset with the label as its legend, so that screen readers can announce
 * what they belong to.
 */
import type { ReactNode } from 'react'

interface InspectorRowProps {
  label: string
  children: ReactNode
}

/** Controls that set one thing together. */
export function InspectorRow({ label, children }: InspectorRowProps) {
  return (
    <fieldset className="bm-group bm-inspector-row">
      <legend className="bm-label">{label}</legend>
      {children}
    </fieldset>
  )
}
