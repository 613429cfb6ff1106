import { oneOf } from '../shared/stored.ts'
import type { Records } from './documents/records.ts'
import { FOREIGN, type Foreign } from './foreign.ts'

export type Language = 'en' | 'sv'

/** The language that is written in for a workspace, wherever its people or their clients read it; or for a person. */
export const languageOf = (records: Records, path: string): Language =>
  records.get<{ locale?: unknown }>(path)?.locale === 'sv' ? 'sv' : 'en'

/** The language that is set for the brand; undefined when none is, or one that nothing is written in here. */
export const brandLanguageOf = (records: Records, workspace: string): Language | undefined =>
  oneOf(records.get(`${workspace}/brand/profile`)?.language, ['en', 'sv'])

/** The language that a business's customers are answered in, also where the services write nothing else in it. */
export const customerLanguageOf = (records: Records, workspace: string): Language | Foreign =>
  oneOf(records.get(`${workspace}/brand/profile`)?.language, ['en', 'sv', ...FOREIGN]) ??
  languageOf(records, workspace)

/** The language that a business writes its posts in, and to its customers. */
export const postLanguageOf = (records: Records, workspace: string): Language =>
  brandLanguageOf(records, workspace) ?? languageOf(records, workspace)
