import { formatLanguageName } from '../../../../../shared/brand/formatLanguageName.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { buildLanguageCard, LANGUAGE_NAMES, parseLanguageName } from '../languageCards.ts'
import { readBrand } from '../readRecords.ts'
import type { Ability } from '../task.ts'

interface Texts {
  proposed(language: string): string
  kept(language: string): string
  unset: string
  how: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    proposed: (language) =>
      `Should I write your posts, emails and auto-replies in ${language} from now on? I still answer you in the language you write in.`,
    kept: (language) => `Your posts are written in ${language}.`,
    unset: 'No language is set for your posts yet.',
    how: 'You choose it by saying, for example, "Write my posts in English from now on".',
  },
  sv: {
    proposed: (language) =>
      `Ska jag skriva era inlägg, mejl och autosvar på ${language} från och med nu? Dig svarar jag som förut på det språk du skriver på.`,
    kept: (language) => `Era inlägg skrivs på ${language}.`,
    unset: 'Det är inte bestämt vilket språk era inlägg skrivs på.',
    how: 'Du väljer det genom att säga till exempel ”Skriv mina inlägg på engelska från och med nu”.',
  },
}

// These patterns are combined into the commands below.
const LATER = 'from now on|always|in future|från och med nu|från nu|alltid|i fortsättningen|framöver'
const SINCE = `(?:${LATER}),? (?:(?:i want you to|you should|we|vill jag att du|ska du|ska vi) )?`
const NAME = `(?:${LANGUAGE_NAMES.join('|')})`
const END = '(?:,? (?:please|thanks|thank you|tack|snälla))?[\\s.!?]*$'
/** The sentence must end after the language, so that "in English, not in Swedish" does not match. */
const THEN = `(?= ${NAME}(?:,? (?:${LATER}))?${END})`
/** "Write in English" alone may mean only the last draft, so this needs "from now on" or "always". */
const THEN_LATER = `(?= ${NAME},? (?:${LATER})${END})`
const POSTS = '(?:all|(?:all )?(?:my|our)) posts'
const INLÄGG = '(?:alla|(?:alla )?(?:mina|våra)) inlägg'
const SKRIV = 'skriv(?:a|er)?(?: du| vi)?'

/** Says in which language posts are written, or proposes another one. */
export const language: Ability = {
  needsEditor: true,
  phrases: { en: ['language'], sv: ['språk', 'språket'] },
  commands: {
    en: [
      `(?:${SINCE})?(?:always )?write ${POSTS} in${THEN}`,
      `${SINCE}write(?: posts| everything)? in${THEN}`,
      `write(?: posts| everything)? in${THEN_LATER}`,
      `(?:set|change) the language (?:of|for) ${POSTS} to${THEN}`,
      `${POSTS}(?: (?:should|must)(?: always)? be)?(?: written)? in${THEN}`,
    ],
    sv: [
      `(?:${SINCE})?${SKRIV}(?: alltid)? ${INLÄGG} på${THEN}`,
      `(?:${SINCE}${SKRIV}|${SKRIV} alltid)(?: inlägg| allt)? på${THEN}`,
      `${SKRIV}(?: inlägg| allt)? på${THEN_LATER}`,
      `(?:ändra|byt) språket (?:i|på|för) ${INLÄGG} till${THEN}`,
      `(?:ha )?${INLÄGG}(?: ska(?: alltid)? (?:vara|skrivas))? på${THEN}`,
    ],
  },
  answer(task, rest) {
    const { lang } = task
    const texts = TEXTS[lang]
    const wanted = parseLanguageName(rest)
    const { language: kept } = readBrand(task)
    if (wanted && wanted !== kept) {
      return {
        text: texts.proposed(formatLanguageName(lang, wanted)),
        cards: [buildLanguageCard(task, wanted)],
      }
    }
    return { text: `${kept ? texts.kept(formatLanguageName(lang, kept)) : texts.unset} ${texts.how}` }
  },
}
