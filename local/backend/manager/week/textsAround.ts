import type { MainLanguage } from '../../../../shared/locales.ts'
import { GAPS } from '../../../../shared/posts/gaps.ts'
import type { Records } from '../../../documents/records.ts'
import { foreignLanguageOf } from '../../../foreign.ts'
import { brandLanguageOf } from '../../../language.ts'
import { languageSpoken, type Phrases, wordsOf } from '../agent/understanding.ts'
import { WEEK_TEXTS, type WeekTexts } from './weekTexts.ts'

/** What people write about their week most often. */
const COMMON: Phrases = {
  en: ['closed open new free off offer* discount* sale'],
  sv: ['stäng* öppet ny nya nytt gratis erbjudande* rabatt* kampanj* veckans'],
}

/** So few words may be a name, which suits any language. */
const NAME_WORDS = 2

export type TextsAround = Omit<WeekTexts, 'ownPicture' | 'notePicture' | 'rationale' | 'bestTimes' | 'from'>

const ALONE = '{Words}.'

/** Only what an offer misses is asked for. */
function nothingAround(lang: MainLanguage): TextsAround {
  const { price, date } = GAPS[lang]
  return {
    notice: ALONE,
    event: ALONE,
    offer: `${ALONE}\n\n${price}, ${date}`,
    offerWithoutEnd: `${ALONE}\n\n${date}`,
    offerWithoutPrice: `${ALONE}\n\n${price}`,
    news: ALONE,
    theme: ALONE,
    note: ALONE,
    closings: [],
  }
}

/** The language of a brief, which may be only a few words. */
export const languageWritten = (text: string): MainLanguage | undefined =>
  foreignLanguageOf(text)
    ? undefined
    : (languageSpoken(text, [COMMON]) ?? (/[åäö]/i.test(text) && !/[üß]/i.test(text) ? 'sv' : undefined))

/** What a draft is written in: the brand's language, or that of its brief as long as none is set. */
export const draftLanguage = (
  records: Records,
  workspace: string,
  brief: string,
  otherwise: MainLanguage,
): MainLanguage => brandLanguageOf(records, workspace) ?? languageWritten(brief) ?? otherwise

/**
 * The texts to put somebody's own words into, of those that are `known`. Words in another language, or perhaps in one,
 * get none added. `asked` is the language that a name was said in.
 */
export function textsAround(
  words: string,
  lang: MainLanguage,
  asked = lang,
  known: Record<MainLanguage, TextsAround> = WEEK_TEXTS,
): TextsAround {
  const isName = wordsOf(words).length <= NAME_WORDS
  const spoken = languageWritten(words) ?? (isName ? asked : undefined)
  return spoken === lang ? known[lang] : nothingAround(lang)
}
