import { addDays, startOfDay } from 'date-fns'
import { openGaps } from '../../../../shared/posts/gaps.ts'
import { readBrief } from '../week/readBrief.ts'
import { draftLanguage, languageWritten } from '../week/textsAround.ts'
import { sentencesOf } from './changes/rewriting.ts'
import type { TimeSpan } from './goodTime.ts'
import type { Matter } from './matter.ts'
import { postAbout, sentence } from './postTexts.ts'
import type { Task } from './task.ts'

/**
 * Writes a post about a topic. A statement, or a topic with a day, a number or an offer, gets a fitting sentence around
 * it. A bare name gets only a neutral closing. If the topic is in another language than the post, nothing is added,
 * because the local backend can't translate.
 */
export function draftAbout(
  { services, path, lang: asked, now }: Task,
  { words, isStatement }: Matter,
): { text: string; about: string; within?: TimeSpan } {
  const lang = draftLanguage(services.records, path, words, asked)
  const days = Array.from({ length: 7 }, (_, ahead) => addDays(startOfDay(now), ahead))
  const [topic, ...others] = readBrief(words, days, lang, asked)
  const newsOf = topic?.day === undefined ? undefined : days[topic.day + 1]
  const text = topic && others.length === 0 && !words.endsWith('?') ? topic.text : sentence(words)
  const isAlone = sentencesOf(words).length === 1
  const isName = isAlone && !isStatement && !newsOf && !/\d/.test(words) && openGaps(text).length === 0
  const isForeign = (languageWritten(words) ?? asked) !== lang
  return {
    text: isName && !isForeign ? postAbout(words, lang) : text,
    about: words,
    within: newsOf && { from: now, to: newsOf },
  }
}
