/*
 * Formats numbers for the current language and picks the singular or plural of a text.
 */
import { intlLocale } from './intlLocale.ts'
import { knownText } from './knownText.ts'
import type { MessageKey, Variables } from './messages.ts'
import type { T } from './useT.ts'

export const formatNumbers = (variables: Variables = {}): Variables =>
  Object.fromEntries(
    Object.entries(variables).map(([name, value]) => [
      name,
      typeof value === 'number' ? value.toLocaleString(intlLocale()) : value,
    ]),
  )

/** If the singular needs a different text, its key ends in `.one`. */
export function countText(t: T, key: MessageKey, n: number, otherVariables?: Variables): string {
  // An `n` in `otherVariables` replaces the number displayed, but not the one that decides on the
  // singular.
  const variables = formatNumbers({ n, ...otherVariables })
  const text = t(key, variables)
  // The plural text is passed along for keys without a `.one` form.
  return n === 1 ? knownText(t, `${key}.one`, text, variables) : text
}
