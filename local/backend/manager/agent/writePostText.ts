/*
 * Writes the first text of a post from the topic in a request, and for an event also gives the
 * span in which the post should go out. The words are read as a brief for the coming week; if that
 * gives exactly one topic, its text is used, and otherwise the words themselves become the text.
 */
import { addDays, startOfDay } from 'date-fns'
import { findPlaceholders } from '../../../../shared/posts/placeholders.ts'
import { chooseDraftLanguage, detectBriefLanguage } from '../week/chooseTemplates.ts'
import { readBrief } from '../week/readBrief.ts'
import { splitIntoSentences } from './changes/textChanges.ts'
import type { TimeSpan } from './findGoodTime.ts'
import type { RequestedTopic } from './parseTopic.ts'
import { buildPostAbout, toSentence } from './postTexts.ts'
import type { Task } from './task.ts'

export function writePostText(
  { services, path, lang: requestLang, now }: Task,
  { words, isStatement }: RequestedTopic,
): { text: string; about: string; within?: TimeSpan } {
  const lang = chooseDraftLanguage(services.records, path, words, requestLang)
  const days = Array.from({ length: 7 }, (_, ahead) => addDays(startOfDay(now), ahead))
  const [topic, ...others] = readBrief(words, days, lang, requestLang)
  // For an event, `topic.day` is the day before it, on which `readBrief` would announce it.
  const eventDay = topic?.day === undefined ? undefined : days[topic.day + 1]
  // With several topics, using the first would lose the rest, so all the words are kept.
  const text = topic && others.length === 0 && !words.endsWith('?') ? topic.text : toSentence(words)
  const isOneSentence = splitIntoSentences(words).length === 1
  const isName =
    isOneSentence && !isStatement && !eventDay && !/\d/.test(words) && findPlaceholders(text).length === 0
  // Words in another language than the post's aren't put into its ready-made sentences.
  const isForeign = (detectBriefLanguage(words) ?? requestLang) !== lang
  return {
    text: isName && !isForeign ? buildPostAbout(words, lang) : text,
    about: words,
    within: eventDay && { from: now, to: eventDay },
  }
}
