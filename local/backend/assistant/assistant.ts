import { listOf, numberOf, oneOf, plainTextOf, recordOf, shortTextOf } from '../../../shared/stored.ts'
import { WORKSPACE_ROLES } from '../../../shared/workspaces/roles.ts'
import { StatusError } from '../../status.ts'
import { aiDayWrites } from '../apps/aiDays.ts'
import { type Operations, requireMember } from '../call.ts'
import { inEnglish } from '../inEnglish.ts'
import { type Asker, helpAnswer } from './helpAnswer.ts'

/** What its questions are counted as. */
export const ASSISTANT = 'assistantChat'

/** Answers questions about the product itself, out of its help texts. */
export const assistant: Operations = {
  assistantChat(call) {
    const { workspace } = requireMember(call)
    const questions = questionsOf(call.argument.messages)
    const question = questions.at(-1)
    if (!question) throw new StatusError('INVALID_ARGUMENT', 'Write a question first.')
    call.records.commit(aiDayWrites(call, workspace, { callSite: ASSISTANT }))
    return helpAnswer(question, questions.at(-2) ?? '', askerOf(call.argument.context))
  },
}

/** Only the end of a conversation counts. */
const MESSAGES = 20
const QUESTION_LENGTH = 1500

const questionsOf = (messages: unknown): string[] =>
  listOf(messages)
    .slice(-MESSAGES)
    .map(recordOf)
    .map(({ role, content }) => (role === 'user' ? inEnglish(shortTextOf(content, QUESTION_LENGTH)) : ''))
    .filter(Boolean)

function askerOf(context: unknown): Asker {
  const { screen, locale, role, channels, flows, failedPosts } = recordOf(context)
  return {
    lang: locale === 'sv' ? 'sv' : 'en',
    role: oneOf(role, WORKSPACE_ROLES) ?? 'viewer',
    screen: plainTextOf(screen),
    counts: {
      channels: numberOf(channels),
      flows: numberOf(flows),
      failedPosts: numberOf(failedPosts),
    },
  }
}
