import type { KeyboardEvent } from 'react'

/** An input method takes Enter for the word that it composes; Safari tells so by the code alone. */
export const isEnter = ({ key, keyCode, nativeEvent }: KeyboardEvent): boolean =>
  key === 'Enter' && !nativeEvent.isComposing && keyCode !== 229
