import type { Locale } from '../../../shared/locales.ts'
import { detectTextLanguage } from '../../detectTextLanguage.ts'
import { DAY } from './parseTime.ts'
import { parseBrief } from './parseWritingRequest.ts'
import { applyTextChange, READERS, STYLES, WISH_COMMANDS } from './textCommands.ts'
import { writeText } from './writeText.ts'

/** Matches the end of "Write something nice for Instagram". */
const NO_TOPIC = new RegExp(
  `^(?:(?:for|on|för|till|på|and|och|instagram|facebook|linkedin|tiktok|${DAY}|${READERS}|` +
    `${STYLES.map(({ plain }) => plain).join('|')})(?!\\p{L})\\W*)+$`,
  'iu',
)

const ASKS_READERS = /^(?:ask|fråga) /i

/**
 * A brief is a request, such as "Write a fun post about Mondays", or what the text should say, such as "closed on
 * Thursday". Returns undefined if it names no topic. `words` is what the readers should know. `isIdea`: it only names a
 * subject, such as "Our new chairs".
 */
export function writeFromBrief(
  brief: string,
  lang: Locale,
  isIdea = false,
): { words: string; text: string } | undefined {
  const briefLang = detectTextLanguage(brief) ?? lang
  const request = parseBrief(brief, WISH_COMMANDS)
  const { order, wishes } = request
  const question = ASKS_READERS.test(brief) && wishes[0] && applyTextChange('', wishes[0], briefLang)?.trim()
  const topic =
    order && !request.isSubject
      ? request.words.replace(NO_TOPIC, '').replace(/^(?:for|till|inför) /i, '')
      : request.words
  const words = question || topic
  const isSubject = isIdea || request.isSubject
  return words ? { words, text: writeText({ ...request, isSubject, words }, briefLang) } : undefined
}
