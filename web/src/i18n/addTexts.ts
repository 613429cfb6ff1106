import { dictionaryOf } from './dictionaryOf.ts'
import type { Locale } from './locales.ts'
import { addMessages, type FeatureTexts } from './messages.ts'
import type { EnglishOnly, PackTexts, WithTheirScreens } from './packTexts.ts'

/** The same namespaces with the same keys, in another language. */
type Translation<English> = { [Name in keyof English]: Record<keyof English[Name], string> }

/** The namespaces whose other languages no pack brings. */
type OwnNames<English> = {
  [Name in keyof English]: Exclude<keyof English[Name] & WithTheirScreens, EnglishOnly> extends never
    ? never
    : Name
}[keyof English]

type Bundle<English> = { en: English; sv: Translation<English> } & ([OwnNames<English>] extends [never]
  ? unknown
  : Record<Exclude<Locale, 'en' | 'sv'>, { [Name in OwnNames<English>]: PackTexts<English[Name]> }>)

/** Registers a module's own texts: in English and Swedish, and in the other languages what no pack brings. */
export function addTexts<English extends Partial<FeatureTexts>>(bundle: Bundle<English>): void {
  for (const [locale, namespaces] of Object.entries(bundle)) addMessages(locale, dictionaryOf(namespaces))
}
