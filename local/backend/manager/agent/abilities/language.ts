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

const FROM_NOW_ON = 'from now on|always|in future|från och med nu|från nu|alltid|i fortsättningen|framöver'
const FROM_NOW_ON_YOU_SHOULD = `(?:${FROM_NOW_ON}),? (?:(?:i want you to|you should|we|vill jag att du|ska du|ska vi) )?`
const LANGUAGE_NAME = `(?:${LANGUAGE_NAMES.join('|')})`
const END = '(?:,? (?:please|thanks|thank you|tack|snälla))?[\\s.!?]*$'
/** Does not match "in English, not in Swedish". A lookahead, so that `answer` gets the language as `rest`. */
const ENDS_WITH_LANGUAGE = `(?= ${LANGUAGE_NAME}(?:,? (?:${FROM_NOW_ON}))?${END})`
/** "Write in English" alone may mean only the last draft, so words such as "from now on" are required. */
const ENDS_WITH_LANGUAGE_FROM_NOW_ON = `(?= ${LANGUAGE_NAME},? (?:${FROM_NOW_ON})${END})`
const POSTS = '(?:all|(?:all )?(?:my|our)) posts'
const INLÄGG = '(?:alla|(?:alla )?(?:mina|våra)) inlägg'
const SKRIV = 'skriv(?:a|er)?(?: du| vi)?'

export const language: Ability = {
  needsEditor: true,
  phrases: { en: ['language'], sv: ['språk', 'språket'] },
  commands: {
    en: [
      `(?:${FROM_NOW_ON_YOU_SHOULD})?(?:always )?write ${POSTS} in${ENDS_WITH_LANGUAGE}`,
      `${FROM_NOW_ON_YOU_SHOULD}write(?: posts| everything)? in${ENDS_WITH_LANGUAGE}`,
      `write(?: posts| everything)? in${ENDS_WITH_LANGUAGE_FROM_NOW_ON}`,
      `(?:set|change) the language (?:of|for) ${POSTS} to${ENDS_WITH_LANGUAGE}`,
      `${POSTS}(?: (?:should|must)(?: always)? be)?(?: written)? in${ENDS_WITH_LANGUAGE}`,
    ],
    sv: [
      `(?:${FROM_NOW_ON_YOU_SHOULD})?${SKRIV}(?: alltid)? ${INLÄGG} på${ENDS_WITH_LANGUAGE}`,
      `(?:${FROM_NOW_ON_YOU_SHOULD}${SKRIV}|${SKRIV} alltid)(?: inlägg| allt)? på${ENDS_WITH_LANGUAGE}`,
      `${SKRIV}(?: inlägg| allt)? på${ENDS_WITH_LANGUAGE_FROM_NOW_ON}`,
      `(?:ändra|byt) språket (?:i|på|för) ${INLÄGG} till${ENDS_WITH_LANGUAGE}`,
      `(?:ha )?${INLÄGG}(?: ska(?: alltid)? (?:vara|skrivas))? på${ENDS_WITH_LANGUAGE}`,
    ],
  },
  answer(task, rest) {
    const { lang } = task
    const texts = TEXTS[lang]
    const requestedLanguage = parseLanguageName(rest)
    const { language: currentLanguage } = readBrand(task)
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
