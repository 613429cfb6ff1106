import type { ComponentProps, ReactElement } from 'react'
import { named } from '../../i18n/named.ts'
import { BusyButton } from './BusyButton.tsx'

interface IconActionProps
  extends Omit<ComponentProps<typeof BusyButton>, 'children' | 'className' | 'title' | 'aria-label'> {
  icon: ReactElement<{ size?: number }>
  label: string
  /** The name of the item that the button acts on, for screen readers. */
  of?: string
}

export function IconAction({ label, of, ...button }: IconActionProps) {
  return (
    <BusyButton
      className="bm-btn bm-btn-ghost bm-btn-icon bm-btn-small"
      title={label}
      aria-label={of ? named(label, of) : label}
      {...button}
    />
  )
}
