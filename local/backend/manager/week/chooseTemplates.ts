import type { MainLanguage } from '../../../../shared/locales.ts'
import { PLACEHOLDERS } from '../../../../shared/posts/placeholders.ts'
import { detectForeignLanguage } from '../../../detectForeignLanguage.ts'
import type { Records } from '../../../documents/records.ts'
import { brandLanguageOf } from '../../../language.ts'
import { detectLanguage, type Phrases, splitIntoWords } from '../agent/matchPhrases.ts'
import { WEEK_TEXTS, type WeekTexts } from './weekTexts.ts'

/** Words that show the language of a brief. In a brief, a member says what the posts should be about. */
const COMMON: Phrases = {
  en: ['closed open new free off offer* discount* sale'],
  sv: ['stäng* öppet ny nya nytt gratis erbjudande* rabatt* kampanj* veckans'],
}

const MAX_NAME_WORDS = 2

export type PostTemplates = Omit<
  WeekTexts,
  'ownPicture' | 'noticePicture' | 'rationale' | 'bestTimes' | 'from'
>

const ONLY_WORDS = '{Words}.'

function buildPlainTemplates(lang: MainLanguage): PostTemplates {
  const { price, date } = PLACEHOLDERS[lang]
  return {
    notice: ONLY_WORDS,
    event: ONLY_WORDS,
    offer: `${ONLY_WORDS}\n\n${price}, ${date}`,
    offerWithoutEnd: `${ONLY_WORDS}\n\n${date}`,
    offerWithoutPrice: `${ONLY_WORDS}\n\n${price}`,
    news: ONLY_WORDS,
    theme: ONLY_WORDS,
    note: ONLY_WORDS,
    closings: [],
  }
}

export const detectBriefLanguage = (text: string): MainLanguage | undefined =>
  detectForeignLanguage(text)
    ? undefined
    : (detectLanguage(text, [COMMON]) ?? (/[åäö]/i.test(text) && !/[üß]/i.test(text) ? 'sv' : undefined))

export const chooseDraftLanguage = (
  records: Records,
  workspace: string,
  brief: string,
  otherwise: MainLanguage,
): MainLanguage => brandLanguageOf(records, workspace) ?? detectBriefLanguage(brief) ?? otherwise

/**
 * The templates for posts about `words`, with sentences in `lang`. If `words` may be in another language, the templates
 * add no sentences, only placeholders such as "[date]".
 */
export function chooseTemplates(
  words: string,
  lang: MainLanguage,
  requestLang = lang,
  templates: Record<MainLanguage, PostTemplates> = WEEK_TEXTS,
): PostTemplates {
  const isName = splitIntoWords(words).length <= MAX_NAME_WORDS
  const wordsLang = detectBriefLanguage(words) ?? (isName ? requestLang : undefined)
  return wordsLang === lang ? templates[lang] : buildPlainTemplates(lang)
}
