import { startOf } from '../cutText.ts'
import { oneLine } from '../oneLine.ts'
import { cleanBusinessName } from './businessName.ts'

/** How many characters the name of a person may have. */
export const NAME_LENGTH = 80

/** What mail programs make a link of: "https://…", "www.…" and "parcel.example/…". "Salong Saga.se" is a name. */
const LINKS = [
  /:\/\/|(?<![\p{L}\d])www\.|\.(?:com|net|org|info|shop|app|online|xyz|co|io|eu|se|nu|de|uk|ru)(?::\d+)?\//iu,
  // Other endings only in small letters, since "Dr.Lind/Dr.Berg" is a name too.
  /\.\p{Ll}[\p{Ll}\d-]+(?::\d+)?\//u,
]

/** All of a link but its host. */
const AROUND_HOST = /^.*:\/\/|(?<![\p{L}\d])(?:www\.)+|(?::\d+)?\/.*$/giu

/**
 * What a person or a business is called, in a mail that leaves in Brindlemark's name: they choose it themselves, and must
 * not write to strangers by it.
 */
export const nameInMail = (value: unknown): string => withoutLinks(cleanBusinessName(value))

export function withoutLinks(text: string): string {
  const words = oneLine(text).split(' ')
  const name = words.filter((word) => !LINKS.some((link) => link.test(word))).join(' ')
  // Some businesses are called like their site.
  const shown = /[\p{L}\d]/u.test(name) ? name : (words[0] as string).replace(AROUND_HOST, '')
  return startOf(shown, NAME_LENGTH).trim()
}
