import type { MainLanguage } from '../../../../shared/locales.ts'
import { findNamedDay } from '../../ai/findNamedDay.ts'
import { namesWeekday } from '../../ai/parseTime.ts'
import { splitSentences } from '../../ai/splitSentences.ts'
import { writeFromBrief } from '../../ai/writeFromBrief.ts'
import type { Topic } from './topic.ts'
import { suggestPicture } from './weekTexts.ts'

/** Matches an answer to "Anything special next week?" that names no topic. */
const NOTHING =
  /^(?:(?:no|nope|nä|nej)(?:[ ,.!]+(?:thanks?|thank you|tack|nothing|not|inget|inte)(?!\p{L}).*)?|(?:nothing|none|inget|ingenting)(?: (?:special|much|new|särskilt|speciellt|nytt).*)?|(?:not that i know|inte vad jag vet).*)\W*$/iu

/** Matches what belongs to the words before it, as in "We have a concert on Saturday. It starts at 7". */
const CONTINUES = /^(?:it|they|he|she|det|den|de|han|hon)(?!\p{L})/iu

const SHORT_TOPIC = /^(?!\d|.* (?:and|och) )\S+(?: \S+){2,5}\s*$/i

/**
 * "Autumn offer on colour, closed on Thursday" are two topics. But what follows a day belongs to it: "Open day on
 * Saturday, free coffee for everyone".
 */
function splitAtCommas(sentence: string): string[] {
  const parts = sentence.split(/, /)
  const areTopics = parts.every((part) => SHORT_TOPIC.test(part) && !CONTINUES.test(part))
  const hasOwnDays = parts.every(namesWeekday) || !parts.slice(0, -1).some(namesWeekday)
  return areTopics && hasOwnDays ? parts : [sentence]
}

export function listBriefTopics(brief: string, days: Date[], lang: MainLanguage): Topic[] {
  const parts: string[] = []
  for (const sentence of splitSentences(brief)) {
    if (CONTINUES.test(sentence)) parts.push((parts.pop() ?? '') + sentence)
    else parts.push(...splitAtCommas(sentence))
  }
  return parts
    .flatMap((part) => (NOTHING.test(part) ? [] : (buildBriefTopic(part, days, lang) ?? [])))
    .slice(0, days.length)
}

const STARTS_WITH_DAY = /^(?:mon|tues|wednes|thurs|fri|satur|sun)day|^(?:mån|tis|ons|tors|fre|lör|sön)dag/i

function buildBriefTopic(part: string, days: Date[], lang: MainLanguage): Topic | undefined {
  const written = writeFromBrief(part, lang)
  if (!written) return undefined
  const { words, text } = written
  const day = findNamedDay(words, days)
  return {
    from: 'brief',
    text,
    about: words,
    mediaHint: (hintLang) => suggestPicture(words, hintLang),
    // A post about Thursday goes out on Wednesday, but "Thursday: tips for your hair" on Thursday.
    ...(day >= 0 && { day: STARTS_WITH_DAY.test(words) ? day : day - 1 }),
  }
}
