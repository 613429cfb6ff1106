/*
 * Defines the props that the cards of the access gate share.
 */
import type { ReactNode } from 'react'

export interface GateCardProps {
  notice?: ReactNode
}
