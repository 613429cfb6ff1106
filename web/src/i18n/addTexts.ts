import { dictionaryOf } from './dictionaryOf.ts'
import type { Locale } from './locales.ts'
import { addMessages, type FeatureTexts } from './messages.ts'

/** The same namespaces with the same keys, in another language. */
type Translation<English> = { [Name in keyof English]: Record<keyof English[Name], string> }

/** English and Swedish always, the other languages where no pack brings them. */
type Bundle<English> = { en: English; sv: Translation<English> } & {
  [Other in Exclude<Locale, 'en' | 'sv'>]?: Partial<Translation<English>>
}

/** Registers a module's own texts in every language that it has them in. */
export function addTexts<English extends Partial<FeatureTexts>>(bundle: Bundle<English>): void {
  for (const [locale, namespaces] of Object.entries(bundle)) addMessages(locale, dictionaryOf(namespaces))
}
