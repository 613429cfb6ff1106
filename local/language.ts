import type { IncomingMessage } from 'node:http'
import { LANGUAGES, type Spoken } from '../shared/languages.ts'
import { oneOf } from '../shared/stored.ts'
import { brandPath } from './brandRecord.ts'
import type { Records } from './documents/records.ts'

export type Language = 'en' | 'sv'

/** The language that is written in for a workspace, wherever its people or their clients read it; or for a person. */
export const languageOf = (records: Records, path: string): Language =>
  records.field(path, 'locale') === 'sv' ? 'sv' : 'en'

/** The language that is set for the brand; undefined when none is, or one that no drafts are written in. */
export const brandLanguageOf = (records: Records, workspace: string): Language | undefined =>
  oneOf(records.field(brandPath(workspace), 'language'), ['en', 'sv'])

/** What is set for the brand, also where the services write little in it. */
export const brandSpeaks = (records: Records, workspace: string): Spoken | undefined =>
  oneOf(records.field(brandPath(workspace), 'language'), LANGUAGES)

/** What a workspace was made in, and its members read. */
export const membersSpeak = (records: Records, workspace: string): Spoken =>
  oneOf(records.field(workspace, 'locale'), LANGUAGES) ?? 'en'

export const customersSpeak = (records: Records, workspace: string): Spoken =>
  brandSpeaks(records, workspace) ?? membersSpeak(records, workspace)

/** What posts and e-mails are drafted in, which the services only do in English and Swedish. */
export const postLanguageOf = (records: Records, workspace: string): Language =>
  brandLanguageOf(records, workspace) ?? languageOf(records, workspace)

/** For somebody of whom nothing is known: the language that their browser asks for, and English. */
export function readersLanguages({ headers }: IncomingMessage): [Spoken, ...Spoken[]] {
  const asked = (headers['accept-language'] ?? '').toLowerCase().split(',')
  const known = asked.map((one) => oneOf(/^\s*([a-z]+)/.exec(one)?.[1], LANGUAGES))
  const first = known.find(Boolean) ?? 'en'
  return first === 'en' ? [first] : [first, 'en']
}
