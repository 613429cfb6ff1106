import type { IncomingMessage } from 'node:http'
import { LOCALES, type Locale, MAIN_LANGUAGES, type MainLanguage } from '../shared/locales.ts'
import { oneOf } from '../shared/stored.ts'
import { brandPath } from './brandRecord.ts'
import type { Records } from './documents/records.ts'

/*
 * Which language to write in. A `Locale` is one of the six that screens and customers' texts have. A `MainLanguage` is
 * English or Swedish, for what is written in no other.
 */

/** For a person, or for whoever works in a workspace: `path` is that of the record of either. */
export const languageOf = (records: Records, path: string): MainLanguage =>
  records.field(path, 'locale') === 'sv' ? 'sv' : 'en'

/** What the brand is set to; undefined when nothing is set, or a language that no drafts are written in. */
export const brandLanguageOf = (records: Records, workspace: string): MainLanguage | undefined =>
  oneOf(records.field(brandPath(workspace), 'language'), MAIN_LANGUAGES)

/** What posts and e-mails are drafted in. */
export const postLanguageOf = (records: Records, workspace: string): MainLanguage =>
  brandLanguageOf(records, workspace) ?? languageOf(records, workspace)

/** What the brand is set to; undefined when nothing is set. */
export const brandLocaleOf = (records: Records, workspace: string): Locale | undefined =>
  oneOf(records.field(brandPath(workspace), 'language'), LOCALES)

/** What the members read. */
export const workspaceLocaleOf = (records: Records, workspace: string): Locale =>
  oneOf(records.field(workspace, 'locale'), LOCALES) ?? 'en'

/** What the business's customers read. */
export const customerLocaleOf = (records: Records, workspace: string): Locale =>
  brandLocaleOf(records, workspace) ?? workspaceLocaleOf(records, workspace)

/** For somebody of whom nothing is known: the language that their browser asks for, and English. */
export function visitorLocalesOf({ headers }: IncomingMessage): [Locale, ...Locale[]] {
  const asked = (headers['accept-language'] ?? '').toLowerCase().split(',')
  const known = asked.map((one) => oneOf(/^\s*([a-z]+)/.exec(one)?.[1], LOCALES))
  const first = known.find(Boolean) ?? 'en'
  return first === 'en' ? [first] : [first, 'en']
}
