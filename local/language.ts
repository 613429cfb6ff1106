import { oneOf } from '../shared/stored.ts'
import type { Records } from './documents/records.ts'
import { FOREIGN } from './foreign.ts'

export type Language = 'en' | 'sv'

/** The language that is written in for a workspace, wherever its people or their clients read it; or for a person. */
export const languageOf = (records: Records, path: string): Language =>
  records.get<{ locale?: unknown }>(path)?.locale === 'sv' ? 'sv' : 'en'

/** The language that is set for the brand; undefined when none is, or one that nothing is written in here. */
export const brandLanguageOf = (records: Records, workspace: string): Language | undefined =>
  oneOf(records.get(`${workspace}/brand/profile`)?.language, ['en', 'sv'])

export const SPOKEN = ['en', 'sv', ...FOREIGN] as const

export type Spoken = (typeof SPOKEN)[number]

/** What is set for the brand, also where the services write little in it. */
export const brandSpeaks = (records: Records, workspace: string): Spoken | undefined =>
  oneOf(records.get(`${workspace}/brand/profile`)?.language, SPOKEN)

/** What a workspace was made in, and its members read. */
export const membersSpeak = (records: Records, workspace: string): Spoken =>
  oneOf(records.get(workspace)?.locale, SPOKEN) ?? 'en'

export const customersSpeak = (records: Records, workspace: string): Spoken =>
  brandSpeaks(records, workspace) ?? membersSpeak(records, workspace)

/** The language that a business writes its posts in, and to its customers. */
export const postLanguageOf = (records: Records, workspace: string): Language =>
  brandLanguageOf(records, workspace) ?? languageOf(records, workspace)
