/*
 * Checks the dictionaries of all six languages, and the default texts of pages and forms, for
 * slips the eye misses. The dictionary files are loaded once and flattened into a list that pairs
 * each text with the English one under the same key, and the tests filter that list. Each test
 * collects its offenders and expects none, so a failure shows all the bad entries at once.
 */
import { expect, test } from 'vitest'
import { MAX_BUTTON_LENGTH } from '../../../shared/flows/flow.ts'
import { LOCALES } from '../../../shared/locales.ts'
import { FORM_DEFAULTS } from '../../../shared/mail/formDefaults.ts'
import { templateCopy } from '../../../shared/pages/templates/buildTemplatePage.ts'
import { dictionaryOf } from './dictionaryOf.ts'

/**
 * A new text file is picked up by itself; the index.ts directly inside each language folder is
 * left out.
 */
const modules = import.meta.glob<object>(['./{en,sv,de,fr,es,pt}/**/*.ts', '!./*/index.ts'], { eager: true })

/**
 * The path gives both the language and the English partner: ./de/theme.ts yields de and
 * ./en/theme.ts.
 */
const texts = Object.entries(modules).flatMap(([path, namespaces]) => {
  // Without an English file the lookup falls back to an empty object, so english is undefined for
  // its keys.
  const english = dictionaryOf(modules[path.replace(/^\.\/\w+/, './en')] ?? {})
  return Object.entries(dictionaryOf(namespaces)).map(([key, text]) => ({
    language: path.slice(2, 4),
    key,
    text,
    english: english[key],
  }))
})

/** Sorted, because translations may change the order. */
const listPlaceholders = (text = '') => String((text.match(/\{\w+\}/g) ?? []).sort())

// English texts are compared with themselves, so only emptiness can fail them. A repeated
// placeholder counts each time, and a key without an English text passes only if it has no
// placeholders.
test('no text is empty, and each has the placeholders of the English one', () => {
  const wrong = texts.filter(
    ({ text, english }) => !text || listPlaceholders(text) !== listPlaceholders(english),
  )
  expect(wrong).toEqual([])
})

const inPacks = texts.filter(({ language }) => !['en', 'sv'].includes(language))

/** Texts whose numbers may differ between the languages. */
const FREE_NUMBERS =
  /[pP]laceholder$|[bB]irthday(?:Hint)?$|^flows\.(?:list\.onOnePost|tpl\.defaultReply)$|^inbox\.reason\.window_closed$/

/** The numbers in a text, without thousands separators. */
const listNumbers = (text = '') =>
  String((text.replace(/(\d)[., ](?=\d{3}\b)/g, '$1').match(/\d+/g) ?? []).sort())

test('the language packs have the same numbers as the English texts', () => {
  // Separators go first, so 1,000 and 1.000 both count as 1000. Keys without an English text are
  // skipped here.
  const wrong = inPacks.filter(
    ({ key, text, english }) =>
      english && !FREE_NUMBERS.test(key) && listNumbers(text) !== listNumbers(english),
  )
  expect(wrong).toEqual([])
})

/**
 * Each pattern matches a mistake, not correct text. None has the g flag, which would make test()
 * remember its position between texts.
 */
const MISPRINTS: Record<string, RegExp> = {
  de: /[”«»]|\d%|\}%|^[^„]*“|„[^“]*$/,
  // In French, the marks ? ! ; : and % need a space before them, except in examples such as "GUIDE!" and "Re:".
  fr: /["“”„]|«\S|\S»|[^\s«](?=[?!;%])(?<!GUIDE)|(?<!\bRe|Fwd|Sv|VB|https|mailto)(?<=[^\s]):(?=\s|$)|’.*'|'.*’/,
  es: /[“”„«»’]|^[^¿]*\?|^[^¡"]*!|\d %|\} %/,
  pt: /[“”„«»’¿¡]|\s[?!:;%]/,
}

/** The default texts of pages and forms, which are not in the dictionaries. */
const defaultTexts = LOCALES.flatMap((language) =>
  [...Object.values(templateCopy[language]), FORM_DEFAULTS[language]]
    .flatMap((texts) => Object.entries<string>(texts))
    .map(([key, text]) => ({ language, key, text })),
)

test('every text follows the typographical rules of its language', () => {
  // The shared pattern bans en and em dashes, no-break spaces, double spaces and spaces at either
  // end. Languages without an entry in MISPRINTS get only this check.
  const wrong = [...inPacks, ...defaultTexts].filter(
    ({ language, text }) =>
      /[\u2013\u2014\u00a0\u202f]|\s\s|^\s|\s$/.test(text) || MISPRINTS[language]?.test(text),
  )
  expect(wrong).toEqual([])
})

test('the default buttons of auto-replies are short enough for a message', () => {
  // Covers all six languages, since a translation is often longer than the English label.
  const buttons = texts.filter(({ key }) => /^flows\.(?:tpl\..*Button|link\.buttonDefault)$/.test(key))
  expect(buttons.filter(({ text }) => text.length > MAX_BUTTON_LENGTH)).toEqual([])
})
