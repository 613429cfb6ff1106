import { addMissingProtocol } from '../../links.ts'
import { parseTextOrEmpty } from '../../stored.ts'
import { truncate } from '../../truncate.ts'
import { MAIL_LIMITS } from './mailDocument.ts'

/** With the `u` flag, `\p{Surrogate}` matches only unpaired surrogates, so emoji stay. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: the pattern is there to remove them.
const INVALID_CHARACTERS = /[\0-\x08\x0b\x0c\x0e-\x1f\x7f\p{Surrogate}]/gu

/** Keeps line breaks. */
export const cleanMailText = (value: unknown, limit: number): string =>
  truncate(parseTextOrEmpty(value).replace(INVALID_CHARACTERS, ''), limit)

export const cleanMailLine = (value: unknown, limit: number): string =>
  truncate(
    // Longer than the limit, because collapsing white space shortens the text.
    cleanMailText(value, limit * 2)
      .replace(/\s+/g, ' ')
      .trim(),
    limit,
  )

/** Null and an empty text count as 0. */
export function clampMailInt(value: unknown, min: number, max: number, fallback: number): number {
  const isNumber = value === null || ['number', 'string', 'boolean'].includes(typeof value)
  const number = isNumber ? Number(value) : Number.NaN
  return Number.isFinite(number) ? Math.min(max, Math.max(min, Math.round(number))) : fallback
}

const MAIL_HREF = /^(?:https?:\/\/|mailto:)\S+$/i

export function sanitizeMailHref(value: unknown): string {
  const href = cleanMailLine(value, MAIL_LIMITS.href)
  return MAIL_HREF.test(href) ? href : ''
}

const MAILBOX = /^[^\s@:/]+@[^\s@:/]+\.[^\s@:/]{2,}$/

/** Turns a typed address such as "saga.se" or "hej@saga.se" into a URL. Returns an empty text if that is impossible. */
export const completeMailHref = (typed: string): string => {
  const address = typed.trim()
  return sanitizeMailHref(MAILBOX.test(address) ? `mailto:${address}` : addMissingProtocol(address))
}
