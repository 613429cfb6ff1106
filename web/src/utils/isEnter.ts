import type { KeyboardEvent } from 'react'

/**
 * Ignores an Enter that only confirms a word in an input method, for example for Japanese. In Safari, only the key code
 * 229 shows that.
 */
export const isEnter = ({ key, keyCode, nativeEvent }: KeyboardEvent): boolean =>
  key === 'Enter' && !nativeEvent.isComposing && keyCode !== 229
