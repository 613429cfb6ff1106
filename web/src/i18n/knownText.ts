import type { MessageKey, Variables } from './messages.ts'
import type { T } from './useT.ts'

/** The text of a key, or `fallback` if there is none. */
export function knownText(t: T, key: string, fallback: string, variables?: Variables): string {
  const text = t(key as MessageKey, variables)
  return text === key ? fallback : text
}
