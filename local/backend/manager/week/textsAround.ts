import type { Language } from '../../../language.ts'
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
const NOTHING_AROUND: TextsAround = {
  notice: ALONE,
  event: ALONE,
  offer: ALONE,
  offerWithoutEnd: ALONE,
  offerWithoutPrice: ALONE,
  news: ALONE,
  theme: ALONE,
  note: ALONE,
  closings: [],
}

/** The texts to put somebody's own words into: in their language, and without a word more when that is in doubt. */
export function textsAround(words: string, lang: Language): TextsAround {
  const spoken = languageSpoken(words, [COMMON])
  if (spoken) return WEEK_TEXTS[spoken]
  return wordsOf(words).length <= NAME_WORDS ? WEEK_TEXTS[lang] : NOTHING_AROUND
}
