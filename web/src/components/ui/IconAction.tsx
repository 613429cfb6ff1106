import type { ComponentProps, ReactElement } from 'react'
import { named } from '../../i18n/named.ts'
import { BusyButton } from './BusyButton.tsx'

interface IconActionProps
  extends Omit<ComponentProps<typeof BusyButton>, 'children' | 'className' | 'title' | 'aria-label'> {
  icon: ReactElement<{ size?: number }>
  label: string
  /** What it acts on, for whoever does not see where it stands. */
  of?: string
}

/** A small button that shows only a picture. */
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
