/*
 * Answers a chat message from the help pages, without a language model. The call checks the
 * membership, picks the user's last two questions, records the use and hands them to
 * `buildHelpAnswer` with what the client said about its screen.
 */
import type { AssistantContext, AssistantOperations } from '../../../shared/assistant/operations.ts'
import { MAIN_LANGUAGES } from '../../../shared/locales.ts'
import { parseOption } from '../../../shared/stored.ts'
import { StatusError } from '../../status.ts'
import { buildAiDayWrites } from '../apps/aiDays.ts'
import { type OperationsOf, requireMember } from '../call.ts'
import { type Asker, buildHelpAnswer } from './buildHelpAnswer.ts'

export const ASSISTANT_CALL_SITE = 'assistantChat'

export const assistant = {
  assistantChat(call) {
    const { workspace } = requireMember(call)
    const questions = call.argument.messages
      .filter(({ role }) => role === 'user')
      .map(({ content }) => content)
      .filter(Boolean)
    // Blank messages are gone by now, so this is the last one with text.
    const question = questions.at(-1)
    if (!question) throw new StatusError('INVALID_ARGUMENT', 'Write a question first.')
    // Comes after the check above, so that a call without a question isn't recorded.
    call.records.commit(buildAiDayWrites(call, workspace, { callSite: ASSISTANT_CALL_SITE }))
    return buildHelpAnswer(question, questions.at(-2) ?? '', readAsker(call.argument.context))
  },
} satisfies OperationsOf<AssistantOperations>

/**
 * A locale such as "de" gives English texts and sets `hasOtherLanguage`.
 */
function readAsker({ screen, locale, role, channels, flows, failedPosts }: AssistantContext): Asker {
  const lang = parseOption(locale, MAIN_LANGUAGES)
  return {
    lang: lang ?? 'en',
    hasOtherLanguage: !lang,
    role,
    screen,
    counts: { channels, flows, failedPosts },
  }
}
