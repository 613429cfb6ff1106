import { isNativeApp } from '../../../services/nativeBridge.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'

/**
 * The editor's layout: side panels on desktops, only the canvas on tablets, and a toolbar at the bottom on phones and
 * in the native app.
 */
export type DeviceTier = 'phone' | 'tablet' | 'desktop'

export function useDeviceTier(): DeviceTier {
  const isWide = useMediaQuery('(width >= 80rem)')
  const isPhone = useMediaQuery('(width < 48rem)')
  if (isNativeApp() || isPhone) return 'phone'
  return isWide ? 'desktop' : 'tablet'
}
