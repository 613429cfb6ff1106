/*
 * Answers a contact's question with the sentence from the brand's description that shares the most
 * word stems with it. A question that is already there when the step begins is answered at once;
 * later ones arrive through `handleUnrelatedText`, and both ways lead to `answerQuestion`. The
 * number of answers is kept in `turns` of the run, up to the step's `maxTurns`. If no sentence
 * fits, a member takes over.
 */
import type { StepOf } from '../../../../shared/flows/flow.ts'
import { isLastMessageInbound } from '../../../../shared/inbox/conversation.ts'
import { maxMessageLength } from '../../../../shared/inbox/maxMessageLength.ts'
import { findPlaceholders } from '../../../../shared/posts/placeholders.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import { loadBrand } from '../../../brandRecord.ts'
import { splitSentences } from '../../ai/splitSentences.ts'
import { loadHouseStyle } from '../../brand/loadHouseStyle.ts'
import { extractStems } from '../../extractStems.ts'
import { flowTextsOf } from '../flowTexts.ts'
import type { RunContext, StepResult } from '../runContext.ts'
import { handOverToMembers } from './handOverToMembers.ts'
import type { StepHandler } from './StepHandler.ts'

type AiReply = StepOf<'aiReply'>

export const aiReply: StepHandler<AiReply> = {
  execute(context, step) {
    // Once the auto-reply has spoken, the last inbound message may already have been dealt with,
    // so the step waits for a new one.
    const startsWithQuestion = isLastMessageInbound(context.conversation) && !context.run.hasSpoken
    return startsWithQuestion
      ? answerQuestion(context, step, context.conversation.lastMessage.text ?? '')
      : { waitsFor: 'ai' }
  },
  handleUnrelatedText: answerQuestion,
}

function answerQuestion(context: RunContext, { maxTurns }: AiReply, question: string): StepResult {
  const { services, workspace, conversation, run } = context
  const { records } = services
  const texts = flowTextsOf(records, workspace)
  if (extractStems(question).size === 0) {
    // "Hello!" and "Thanks!" need no answer. Greet the contact if the auto-reply hasn't sent anything yet, and wait for
    // a question.
    return {
      messages: run.hasSpoken ? [] : [{ text: texts.markAsAutomatic(texts.greeting) }],
      waitsFor: 'ai',
      turns: run.turns,
    }
  }
  const { description = '' } = loadBrand(records, workspace)
  const style = loadHouseStyle(services, workspace)
  const answer = findBestSentence(description, question)
  if (answer) {
    // With a `maxTurns` of 3, the answers get the turns 1, 2 and 3, and the third one no longer
    // waits for a question.
    const turns = (run.turns ?? 0) + 1
    // Marking an empty text gives the length of the mark alone, which has to fit into the message
    // beside the answer.
    const maxLength = maxMessageLength(conversation.platform) - texts.markAsAutomatic('').length
    return {
      messages: [{ text: texts.markAsAutomatic(truncateAtWord(style.applyRules(answer), maxLength)) }],
      usesAi: true,
      waitsFor: turns < maxTurns ? 'ai' : undefined,
      turns,
    }
  }
  handOverToMembers(context)
  return { messages: [{ text: texts.handedOver }], usesAi: true, nextStep: -1 }
}

function findBestSentence(text: string, question: string): string | undefined {
  const questionStems = extractStems(question)
  // A sentence that still contains placeholders must not reach a contact.
  const sentences = splitSentences(text).filter((sentence) => findPlaceholders(sentence).length === 0)
  const candidates = sentences.map((sentence) => {
    const shared = [...extractStems(sentence)].filter((stem) => questionStems.has(stem)).length
    return { sentence: sentence.trim(), shared }
  })
  // The sort is stable, so the earlier of two equally good sentences wins. If even the best one
  // shares no stem, the result is undefined.
  return candidates.sort((a, b) => b.shared - a.shared).find(({ shared }) => shared > 0)?.sentence
}
