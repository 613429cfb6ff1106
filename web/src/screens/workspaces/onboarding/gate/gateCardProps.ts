import type { ReactNode } from 'react'

export interface GateCardProps {
  /** What the person has to know first. */
  notice?: ReactNode
}
