import type { Locale, MainLanguage } from '../../../shared/locales.ts'
import { dictionaryOf } from './dictionaryOf.ts'
import type { LanguagePackTexts, LoadedWithScreens } from './LanguagePackTexts.ts'
import { addMessages, type FeatureTexts } from './messages.ts'

type Translation<English> = { [Name in keyof English]: Record<keyof English[Name], string> }

/**
 * Most German, French, Spanish and Portuguese texts come in language packs. This type has only the namespaces with
 * texts that are loaded with their screens instead. `LanguagePackTexts` leaves out texts that these languages show in
 * English.
 */
type NotInPacks<English> = {
  [Name in keyof English as keyof LanguagePackTexts<English[Name]> & LoadedWithScreens extends never
    ? never
    : Name]: LanguagePackTexts<English[Name]>
}

type Bundle<English> = { en: English; sv: Translation<English> } & (keyof NotInPacks<English> extends never
  ? unknown
  : Record<Exclude<Locale, MainLanguage>, NotInPacks<English>>)

/** Registers the texts of a module that is loaded on demand. */
export function addTexts<English extends Partial<FeatureTexts>>(bundle: Bundle<English>): void {
  for (const [locale, namespaces] of Object.entries(bundle)) addMessages(locale, dictionaryOf(namespaces))
}
