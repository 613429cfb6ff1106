import type { IncomingMessage } from 'node:http'
import { LOCALES, type Locale, MAIN_LANGUAGES, type MainLanguage } from '../shared/locales.ts'
import { parseOption } from '../shared/stored.ts'
import { brandPath } from './brandRecord.ts'
import type { Records } from './documents/records.ts'

/*
 * A `Locale` is one of the six languages of the screens and of the texts for a business's customers. A `MainLanguage`
 * is English or Swedish, for texts that exist in no other language.
 */

/** For a workspace, the owner's language, which may have been chosen after the workspace was created. */
function chosenLocaleOf(records: Records, path: string): unknown {
  const owner = records.field(path, 'ownerUid')
  return (owner && records.field(`users/${owner}`, 'locale')) || records.field(path, 'locale')
}

/** `path` is the record of a user or a workspace. */
export const mainLanguageOf = (records: Records, path: string): MainLanguage =>
  chosenLocaleOf(records, path) === 'sv' ? 'sv' : 'en'

/** Undefined if the brand profile has no language, or another one than English or Swedish. */
const brandLanguageOf = (records: Records, workspace: string): MainLanguage | undefined =>
  parseOption(records.field(brandPath(workspace), 'language'), MAIN_LANGUAGES)

export const postLanguageOf = (records: Records, workspace: string): MainLanguage =>
  brandLanguageOf(records, workspace) ?? mainLanguageOf(records, workspace)

/** For texts that members see, such as the name of a new contact field. */
export const workspaceLocaleOf = (records: Records, workspace: string): Locale =>
  parseOption(chosenLocaleOf(records, workspace), LOCALES) ?? 'en'

export const customerLocaleOf = (records: Records, workspace: string): Locale =>
  parseOption(records.field(brandPath(workspace), 'language'), LOCALES) ??
  workspaceLocaleOf(records, workspace)

/** The first of the browser's languages that Brindlemark has, and English as a fallback. */
export function visitorLocalesOf({ headers }: IncomingMessage): [Locale, ...Locale[]] {
  const accepted = (headers['accept-language'] ?? '').toLowerCase().split(',')
  const known = accepted.map((one) => parseOption(/^\s*([a-z]+)/.exec(one)?.[1], LOCALES))
  const first = known.find(Boolean) ?? 'en'
  return first === 'en' ? [first] : [first, 'en']
}
