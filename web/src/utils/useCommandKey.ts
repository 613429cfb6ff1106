import { useMediaQuery } from './useMediaQuery.ts'

const HAS_COMMAND_KEY = /Mac|iP/.test(navigator.platform)

/** The key to press together with Enter, to show in hints. Null on touch devices, which rarely have a keyboard. */
export function useCommandKey(): 'cmd' | 'ctrl' | null {
  const isTouch = useMediaQuery('(pointer: coarse)')
  if (isTouch) return null
  return HAS_COMMAND_KEY ? 'cmd' : 'ctrl'
}
