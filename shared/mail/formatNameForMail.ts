import { toSingleLine } from '../toSingleLine.ts'
import { truncate } from '../truncate.ts'
import { cleanBusinessName } from './businessName.ts'

export const MAX_NAME_LENGTH = 80

/** Doesn't match "Salong Saga.se", since some businesses are named after their website. */
const LINK = /:\/\/|(?<![\p{L}\d])www\./iu

/**
 * Blanks are added around this slash, as in "parcel.example / pay". Otherwise mail programs would link the whole path.
 */
const SLASH_AFTER_HOST = /(?<=\.[\p{L}\d-]+(?::\d+)?)\//gu

const AROUND_HOST = /^.*:\/\/|(?<![\p{L}\d])(?:www\.)+|(?::\d+)?\/.*$/giu

/** Removes links, because people choose their own names, and could otherwise send phishing links to strangers. */
export const formatNameForMail = (value: unknown): string => removeLinksFromName(cleanBusinessName(value))

export function removeLinksFromName(text: string): string {
  const words = toSingleLine(text).split(' ')
  const name = words
    .filter((word) => !LINK.test(word))
    .join(' ')
    .replace(SLASH_AFTER_HOST, ' / ')
  // If nothing but links was typed, the first one's domain is kept: "https://saga.se/boka" becomes "saga.se".
  const shown = /[\p{L}\d]/u.test(name) ? name : (words[0] as string).replace(AROUND_HOST, '')
  return truncate(shown, MAX_NAME_LENGTH).trim()
}
