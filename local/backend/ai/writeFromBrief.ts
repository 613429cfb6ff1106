import type { Locale } from '../../../shared/locales.ts'
import { detectTextLanguage } from '../../detectTextLanguage.ts'
import { findCommand, trimRequest } from './parseChanges.ts'
import { parseWritingRequest, takeWishes } from './parseWritingRequest.ts'
import { ASK_COMMANDS, applyTextChange, WISH_COMMANDS } from './textCommands.ts'
import { writeText } from './writeText.ts'

/**
 * A brief is a request, such as "Write a fun post about Mondays", or what the text should say, such as "closed on
 * Thursday". Returns undefined if it names no topic. `words` is what the readers should know.
 */
export function writeFromBrief(
  brief: string,
  lang: Locale,
  isSubject = false,
): { words: string; text: string } | undefined {
  const briefLang = detectTextLanguage(brief) ?? lang
  const request = parseWritingRequest(brief, WISH_COMMANDS) ?? {
    isSubject,
    order: '',
    ...takeWishes(brief, WISH_COMMANDS),
  }
  const question = findCommand(trimRequest(brief), ASK_COMMANDS)
  const words = question ? applyTextChange('', question, briefLang)?.trim() : request.words
  return words ? { words, text: writeText({ ...request, words }, briefLang) } : undefined
}
