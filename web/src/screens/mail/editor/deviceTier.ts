/*
 * Sorts the screen into three tiers: below 48rem is a phone, from 80rem a desktop, and the native
 * app counts as a phone at any width.
 */
import { isNativeApp } from '../../../services/nativeBridge.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'

export type DeviceTier = 'phone' | 'tablet' | 'desktop'

export function useDeviceTier(): DeviceTier {
  const isWide = useMediaQuery('(width >= 80rem)')
  const isPhone = useMediaQuery('(width < 48rem)')
  if (isNativeApp() || isPhone) return 'phone'
  return isWide ? 'desktop' : 'tablet'
}
