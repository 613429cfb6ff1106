import type { KeyboardEvent } from 'react'

/** Ignores the Enter that confirms a word in an input method. Safari marks that only by key code 229. */
export const isEnter = ({ key, keyCode, nativeEvent }: KeyboardEvent): boolean =>
  key === 'Enter' && !nativeEvent.isComposing && keyCode !== 229
