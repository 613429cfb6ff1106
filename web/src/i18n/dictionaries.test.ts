import { expect, test } from 'vitest'
import { BUTTON_LENGTH } from '../../../shared/flows/flow.ts'
import { LOCALES } from '../../../shared/locales.ts'
import { FORM_DEFAULTS } from '../../../shared/mail/formDefaults.ts'
import { templateCopy } from '../../../shared/pages/templates/buildTemplatePage.ts'
import { dictionaryOf } from './dictionaryOf.ts'

const modules = import.meta.glob<object>(['./{en,sv,de,fr,es,pt}/**/*.ts', '!./*/index.ts'], { eager: true })

const texts = Object.entries(modules).flatMap(([path, namespaces]) => {
  const english = dictionaryOf(modules[path.replace(/^\.\/\w+/, './en')] ?? {})
  return Object.entries(dictionaryOf(namespaces)).map(([key, text]) => ({
    language: path.slice(2, 4),
    key,
    text,
    english: english[key],
  }))
})

/** As they are counted: each as often as in English, in whatever order. */
const placeholders = (text = '') => String((text.match(/\{\w+\}/g) ?? []).sort())

test('every text says something, with the placeholders of the English one', () => {
  const wrong = texts.filter(({ text, english }) => !text || placeholders(text) !== placeholders(english))
  expect(wrong).toEqual([])
})

const inPacks = texts.filter(({ language }) => !['en', 'sv'].includes(language))

/** Their figures are examples, or words in one language and digits in another. */
const FREE_FIGURES =
  /[pP]laceholder$|[bB]irthday(?:Hint)?$|^flows\.(?:list\.onOnePost|tpl\.defaultReply)$|^inbox\.reason\.window_closed$/

/** Without the marks that languages group them with. */
const figures = (text = '') =>
  String((text.replace(/(\d)[., ](?=\d{3}\b)/g, '$1').match(/\d+/g) ?? []).sort())

test('every figure of a pack is that of the English text', () => {
  const wrong = inPacks.filter(
    ({ key, text, english }) => english && !FREE_FIGURES.test(key) && figures(text) !== figures(english),
  )
  expect(wrong).toEqual([])
})

/** What no text of a language may have. */
const MISPRINTS: Record<string, RegExp> = {
  de: /[”«»]|\d%|\}%|^[^„]*“|„[^“]*$/,
  // The marks that need a blank before them, but for what people type as it stands.
  fr: /["“”„]|«\S|\S»|[^\s«](?=[?!;%])(?<!GUIDE)|(?<!\bRe|Fwd|Sv|VB|https|mailto)(?<=[^\s]):(?=\s|$)|’.*'|'.*’/,
  es: /[“”„«»’]|^[^¿]*\?|^[^¡"]*!|\d %|\} %/,
  pt: /[“”„«»’¿¡]|\s[?!:;%]/,
}

/** What pages and forms begin with lies beside the dictionaries. */
const beginnings = LOCALES.flatMap((language) =>
  [...Object.values(templateCopy[language]), FORM_DEFAULTS[language]]
    .flatMap((texts) => Object.entries<string>(texts))
    .map(([key, text]) => ({ language, key, text })),
)

test('every text is written as its language prints', () => {
  const wrong = [...inPacks, ...beginnings].filter(
    ({ language, text }) =>
      /[\u2013\u2014\u00a0\u202f]|\s\s|^\s|\s$/.test(text) || MISPRINTS[language]?.test(text),
  )
  expect(wrong).toEqual([])
})

test('every button that an automation begins with fits in a message', () => {
  const buttons = texts.filter(({ key }) => /^flows\.(?:tpl\..*Button|link\.buttonDefault)$/.test(key))
  expect(buttons.filter(({ text }) => text.length > BUTTON_LENGTH)).toEqual([])
})
