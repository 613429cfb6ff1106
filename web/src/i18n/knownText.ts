import type { MessageKey } from './messages.ts'
import type { T } from './useT.ts'

/** The text of a key that is made from stored data; what no language has a text for reads as `otherwise`. */
export function knownText(t: T, key: string, otherwise: string): string {
  const text = t(key as MessageKey)
  return text === key ? otherwise : text
}
