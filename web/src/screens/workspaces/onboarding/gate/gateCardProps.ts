import type { ReactNode } from 'react'

export interface GateCardProps {
  /** A message at the top of the card, for example about a failed invitation. */
  notice?: ReactNode
}
