import type { MainLanguage } from '../../../../shared/locales.ts'
import { GAPS } from '../../../../shared/posts/gaps.ts'
import type { Records } from '../../../documents/records.ts'
import { foreignLanguageOf } from '../../../foreign.ts'
import { brandLanguageOf } from '../../../language.ts'
import { languageSpoken, type Phrases, wordsOf } from '../agent/understanding.ts'
import { WEEK_TEXTS, type WeekTexts } from './weekTexts.ts'

/** Frequent words in briefs, to recognise their language. */
const COMMON: Phrases = {
  en: ['closed open new free off offer* discount* sale'],
  sv: ['stäng* öppet ny nya nytt gratis erbjudande* rabatt* kampanj* veckans'],
}

/** Words. A text this short may be a name, which suits any language. */
const NAME_WORDS = 2

export type TextsAround = Omit<WeekTexts, 'ownPicture' | 'notePicture' | 'rationale' | 'bestTimes' | 'from'>

const ALONE = '{Words}.'

/** Templates that add no sentences, only gaps for a missing price or date. */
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

/** The language of a brief, which may have only a few words. */
export const languageWritten = (text: string): MainLanguage | undefined =>
  foreignLanguageOf(text)
    ? undefined
    : (languageSpoken(text, [COMMON]) ?? (/[åäö]/i.test(text) && !/[üß]/i.test(text) ? 'sv' : undefined))

/** The language of a draft: that of the brand, else of the brief, else `otherwise`. */
export const draftLanguage = (
  records: Records,
  workspace: string,
  brief: string,
  otherwise: MainLanguage,
): MainLanguage => brandLanguageOf(records, workspace) ?? languageWritten(brief) ?? otherwise

/**
 * The templates for a post around the given words. If those are in another language than the post, or may be, nothing
 * is added. `asked` is the language of the request, which decides for short names. `known` are the templates to choose
 * from.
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
