import { startOf } from '../cutText.ts'
import { oneLine } from '../oneLine.ts'
import { cleanBusinessName } from './businessName.ts'

/** How many characters the name of a person may have. */
export const NAME_LENGTH = 80

/** What mail programs make a link of: "https://…", "www.…" and "parcel.example/…". "Salong Saga.se" is a name. */
const LINK = /:\/\/|(?<![\p{L}\d])www\.|\.\p{L}[\p{L}\d-]+(?::\d+)?\//iu

/** All of a link but its host. */
const AROUND_HOST = /^.*:\/\/|(?<![\p{L}\d])(?:www\.)+|(?::\d+)?\/.*$/giu

/**
 * What a person or a business is called, in a mail that leaves in Brindlemark's name: they choose it themselves, and must
 * not write to strangers by it.
 */
export function nameInMail(value: unknown): string {
  const words = oneLine(cleanBusinessName(value)).split(' ')
  const name = words.filter((word) => !LINK.test(word)).join(' ')
  // Some businesses are called like their site.
  const shown = /[\p{L}\d]/u.test(name) ? name : (words[0] as string).replace(AROUND_HOST, '')
  return startOf(shown, NAME_LENGTH).trim()
}
