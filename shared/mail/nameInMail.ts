import { startOf } from '../cutText.ts'
import { oneLine } from '../oneLine.ts'
import { cleanBusinessName } from './businessName.ts'

/** How many characters the name of a person may have. */
export const NAME_LENGTH = 80

/** What mail programs make a link of: "https://…" and "www.…". "Salong Saga.se" is a name. */
const LINK = /:\/\/|(?<![\p{L}\d])www\./iu

/** The place behind a host, as in "parcel.example/pay". "Dr.Lind/Dr.Berg" reads as well with blanks. */
const PLACE = /(?<=\.[\p{L}\d-]+(?::\d+)?)\//gu

/** All of a link but its host. */
const AROUND_HOST = /^.*:\/\/|(?<![\p{L}\d])(?:www\.)+|(?::\d+)?\/.*$/giu

/**
 * What a person or a business is called, in a mail that leaves in Brindlemark's name: they choose it themselves, and must
 * not write to strangers by it.
 */
export const nameInMail = (value: unknown): string => withoutLinks(cleanBusinessName(value))

export function withoutLinks(text: string): string {
  const words = oneLine(text).split(' ')
  const name = words
    .filter((word) => !LINK.test(word))
    .join(' ')
    .replace(PLACE, ' / ')
  // Some businesses are called like their site.
  const shown = /[\p{L}\d]/u.test(name) ? name : (words[0] as string).replace(AROUND_HOST, '')
  return startOf(shown, NAME_LENGTH).trim()
}
