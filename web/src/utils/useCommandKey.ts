import { useMediaQuery } from './useMediaQuery.ts'

const HAS_COMMAND_KEY = /Mac|iP/.test(navigator.platform)

/** The key that sends together with Enter, as `isCommandEnter` has it; null on a device that has no keyboard. */
export function useCommandKey(): 'cmd' | 'ctrl' | null {
  const isTouch = useMediaQuery('(pointer: coarse)')
  if (isTouch) return null
  return HAS_COMMAND_KEY ? 'cmd' : 'ctrl'
}
