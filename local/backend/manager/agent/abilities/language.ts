/*
 * Tells which language the posts are written in, or proposes another one. A command that names a
 * new language leads to a card for the user to confirm, and the brand is not changed here. The
 * language of the chat stays separate: it picks the wording of the answer.
 */
import { formatLanguageName } from '../../../../../shared/brand/formatLanguageName.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { buildLanguageCard, LANGUAGE_NAMES, parseLanguageName } from '../languageCards.ts'
import { readBrand } from '../readRecords.ts'
import type { Ability } from '../task.ts'

interface Texts {
  proposed(language: string): string
  current(language: string): string
  notSet: string
  howToChange: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    proposed: (language) =>
      `Should I write your posts, emails and auto-replies in ${language} from now on? I still answer you in the language you write in.`,
    current: (language) => `Your posts are written in ${language}.`,
    notSet: 'No language is set for your posts yet.',
    howToChange: 'You choose it by saying, for example, "Write my posts in English from now on".',
  },
  sv: {
    proposed: (language) =>
      `Ska jag skriva era inlägg, mejl och autosvar på ${language} från och med nu? Dig svarar jag som förut på det språk du skriver på.`,
    current: (language) => `Era inlägg skrivs på ${language}.`,
    notSet: 'Det är inte bestämt vilket språk era inlägg skrivs på.',
    howToChange: 'Du väljer det genom att säga till exempel ”Skriv mina inlägg på engelska från och med nu”.',
  },
}

/**
 * The lookahead keeps a name from matching as the start of a longer word.
 */
const LANGUAGE_NAME = `(?:${LANGUAGE_NAMES.join('|')})(?!\\p{L})`
/**
 * Refuses the command if a denial stands anywhere later on the line, as in "Don't write my posts
 * in English".
 */
const IS_NOT_DENIED = "(?!.*(?<!\\p{L})(?:not|never|don['’]t|inte|aldrig)(?!\\p{L}))"
/**
 * Being a lookahead, it uses up no text, so "from now on" may stand before or after the language.
 */
const FROM_NOW_ON =
  '(?=.*(?:from now on|always|in future|från och med nu|från nu|alltid|i fortsättningen|framöver))'

export const language: Ability = {
  needsEditor: true,
  phrases: { en: ['language'], sv: ['språk', 'språket'] },
  // "Write in English" alone may mean only the last draft.
  commands: {
    en: [
      `${IS_NOT_DENIED}(?:\\S+ ){0,6}?(?:my|our|all) posts (?:\\S+ ){0,3}?(?:in|to)(?= ${LANGUAGE_NAME})`,
      `${IS_NOT_DENIED}${FROM_NOW_ON}(?:\\S+ ){0,8}?write (?:\\S+ )?in(?= ${LANGUAGE_NAME})`,
    ],
    sv: [
      `${IS_NOT_DENIED}(?:\\S+ ){0,6}?(?:mina|våra|alla) inlägg (?:\\S+ ){0,3}?(?:på|till)(?= ${LANGUAGE_NAME})`,
      `${IS_NOT_DENIED}${FROM_NOW_ON}(?:\\S+ ){0,8}?skriva? (?:\\S+ )?på(?= ${LANGUAGE_NAME})`,
    ],
  },
  answer(task, rest) {
    const { lang } = task
    const texts = TEXTS[lang]
    // The commands only look ahead to the language name, which leaves it in the rest for parsing
    // here.
    const requestedLanguage = parseLanguageName(rest)
    const { language: currentLanguage } = readBrand(task)
    // Asking for the language already set gets the plain answer below, since there is nothing to
    // confirm.
    if (requestedLanguage && requestedLanguage !== currentLanguage) {
      return {
        text: texts.proposed(formatLanguageName(lang, requestedLanguage)),
        cards: [buildLanguageCard(task, requestedLanguage)],
      }
    }
    return {
      text: `${currentLanguage ? texts.current(formatLanguageName(lang, currentLanguage)) : texts.notSet} ${texts.howToChange}`,
    }
  },
}
