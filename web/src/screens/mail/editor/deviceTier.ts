import { isNativeApp } from '../../../services/nativeBridge.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'

/** How much room the editor has: for its columns, for the canvas alone, or for a phone's. */
export type DeviceTier = 'phone' | 'tablet' | 'desktop'

export function useDeviceTier(): DeviceTier {
  const isWide = useMediaQuery('(width >= 80rem)')
  const isPhone = useMediaQuery('(width < 48rem)')
  if (isNativeApp() || isPhone) return 'phone'
  return isWide ? 'desktop' : 'tablet'
}
