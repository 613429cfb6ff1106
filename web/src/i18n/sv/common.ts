/*
 * Swedish wording for short, general-purpose labels such as confirm, cancel and retry, with the
 * keys held to those of the English table.
 */
import type { common as commonEn } from '../en/common.ts'

/**
 * These words carry no context, so check the grammar before reusing one: "Ingen" agrees with a
 * singular common-gender noun, while neuter nouns need "Inget" and plurals "Inga".
 */
export const common: Record<keyof typeof commonEn, string> = {
  'common.back': 'Tillbaka',
  'common.cancel': 'Avbryt',
  'common.close': 'Stäng',
  'common.confirm': 'Bekräfta',
  'common.delete': 'Ta bort',
  'common.edit': 'Ändra',
  'common.next': 'Nästa',
  'common.no': 'Nej',
  'common.none': 'Ingen',
  'common.tryAgain': 'Försök igen',
  'common.yes': 'Ja',
}
