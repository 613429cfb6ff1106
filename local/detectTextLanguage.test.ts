/*
 * Checks that a few frequent words are enough to tell the language of a short announcement, and
 * that a lone word from none of the lists gives undefined.
 */
import { expect, test } from 'vitest'
import { detectTextLanguage } from './detectTextLanguage.ts'

test.each([
  ['Neue Öffnungszeiten ab Februar', 'de'],
  ['20 % auf alle Farben im Januar', 'de'],
  ['Nouveaux horaires du salon en février', 'fr'],
  ['Tenemos hora libre para el viernes por la tarde', 'es'],
  ['Temos horário livre para você na sexta', 'pt'],
  ['A wine tasting for a small group', 'en'],
  ['We do a free yoga class on Monday. Bring a mat.', 'en'],
  ['Vinprovning den 14 mars. Boka bord.', 'sv'],
  ['En ny frisör', 'sv'],
  ['Menu', undefined],
])('"%s" is in "%s"', (text, language) => {
  expect(detectTextLanguage(text)).toBe(language)
})
