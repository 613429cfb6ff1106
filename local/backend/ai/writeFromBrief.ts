import type { Locale } from '../../../shared/locales.ts'
import { detectTextLanguage } from '../../detectTextLanguage.ts'
import { parseBrief } from './parseWritingRequest.ts'
import { removeHashtags } from './rewriteText.ts'
import { WISH_COMMANDS } from './textCommands.ts'
import { writeText } from './writeText.ts'

/**
 * A brief is a request, such as "Write a fun post about Mondays", or what the text should say, such as "closed on
 * Thursday". Returns undefined if it names no topic. `words` is what the readers should know. `isIdea`: it only names a
 * subject, such as "Our new chairs".
 */
export function writeFromBrief(
  brief: string,
  lang: Locale,
  isIdea = false,
): { words: string; text: string; wantsHashtags: boolean } | undefined {
  const request = parseBrief(brief, WISH_COMMANDS)
  const { words, wishes } = request
  const isSubject = isIdea || request.isSubject
  const wantsHashtags = !wishes.some(({ rewrite }) => rewrite === removeHashtags)
  return words
    ? { words, text: writeText({ ...request, isSubject }, detectTextLanguage(brief) ?? lang), wantsHashtags }
    : undefined
}
