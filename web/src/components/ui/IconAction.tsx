/*
 * Draws a small `BusyButton` that shows only an icon, with `label` as its tooltip. `itemName`
 * joins the accessible name, so that the same action on several items can be told apart.
 */
import type { ComponentProps, ReactElement } from 'react'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'
import { BusyButton } from './BusyButton.tsx'

interface IconActionProps
  extends Omit<ComponentProps<typeof BusyButton>, 'children' | 'className' | 'title' | 'aria-label'> {
  icon: ReactElement<{ size?: number }>
  label: string
  itemName?: string
}

export function IconAction({ label, itemName, ...button }: IconActionProps) {
  return (
    <BusyButton
      className="bm-btn bm-btn-ghost bm-btn-icon bm-btn-small"
      title={label}
      aria-label={itemName ? formatNameAndValue(label, itemName) : label}
      {...button}
    />
  )
}
