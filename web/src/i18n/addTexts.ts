import type { Locale, MainLanguage } from '../../../shared/locales.ts'
import { dictionaryOf } from './dictionaryOf.ts'
import { addMessages, type FeatureTexts } from './messages.ts'
import type { PackTexts, WithTheirScreens } from './packTexts.ts'

/** The same keys in another language. */
type Translation<English> = { [Name in keyof English]: Record<keyof English[Name], string> }

/** The texts that German, French, Spanish and Portuguese don't get from a language pack. */
type Own<English> = {
  [Name in keyof English as keyof PackTexts<English[Name]> & WithTheirScreens extends never
    ? never
    : Name]: PackTexts<English[Name]>
}

type Bundle<English> = { en: English; sv: Translation<English> } & (keyof Own<English> extends never
  ? unknown
  : Record<Exclude<Locale, MainLanguage>, Own<English>>)

/**
 * Registers the texts of a module that is loaded on demand: all in English and Swedish, and in the other languages
 * those that no language pack contains.
 */
export function addTexts<English extends Partial<FeatureTexts>>(bundle: Bundle<English>): void {
  for (const [locale, namespaces] of Object.entries(bundle)) addMessages(locale, dictionaryOf(namespaces))
}
