import { cutText } from '../../../../shared/cutText.ts'
import type { StepOf } from '../../../../shared/flows/flow.ts'
import { hasLastWord } from '../../../../shared/inbox/conversation.ts'
import { messageLengthOn } from '../../../../shared/inbox/messageLength.ts'
import { openGaps } from '../../../../shared/posts/gaps.ts'
import { brandIn } from '../../../brandRecord.ts'
import { houseStyle } from '../../brand/houseStyle.ts'
import { stemsOf } from '../../stems.ts'
import { flowTextsOf } from '../flowTexts.ts'
import { needsAnswer } from '../needsAnswer.ts'
import type { Outcome, RunContext } from '../runContext.ts'
import { leaveToMembers } from './leaveToMembers.ts'
import type { StepKind } from './stepKind.ts'

type AiReply = StepOf<'aiReply'>

/** Answers from the brand's description, and leaves other questions to the members. */
export const aiReply: StepKind<AiReply> = {
  begin(context, step) {
    const isAsked = hasLastWord(context.conversation) && !context.run.hasSpoken
    return isAsked ? answerTo(context, step, context.conversation.lastMessage.text ?? '') : { waitsFor: 'ai' }
  },
  respond: answerTo,
}

function answerTo(context: RunContext, { maxTurns }: AiReply, question: string): Outcome {
  const { services, workspace, conversation, run } = context
  const { records } = services
  const texts = flowTextsOf(records, workspace)
  if (!needsAnswer(question) || stemsOf(question).size === 0) {
    // A first "Hello!" gets an answer, a later "Thanks!" does not.
    return {
      say: run.hasSpoken ? [] : [{ text: texts.automatic(texts.ask) }],
      waitsFor: 'ai',
      turns: run.turns,
    }
  }
  const { description = '' } = brandIn(records, workspace)
  const style = houseStyle(services, workspace)
  const known = bestSentence(description, question, style.mayBeSaid)
  if (known) {
    const turns = (run.turns ?? 0) + 1
    const room = messageLengthOn(conversation.platform) - texts.automatic('').length
    return {
      say: [{ text: texts.automatic(cutText(style.text(known), room)) }],
      usesAi: true,
      waitsFor: turns < maxTurns ? 'ai' : undefined,
      turns,
    }
  }
  leaveToMembers(context)
  return { say: [{ text: texts.handedOver }], usesAi: true, to: -1 }
}

/** Finds the sentence that shares the most word stems with the question; undefined if none shares any. */
function bestSentence(
  text: string,
  question: string,
  mayBeSaid: (sentence: string) => boolean,
): string | undefined {
  const asked = stemsOf(question)
  const sentences = text
    .split(/(?<=[.!?])\s+|\n+/)
    .filter((sentence) => openGaps(sentence).length === 0 && mayBeSaid(sentence))
  const answers = sentences.map((sentence) => {
    const shared = [...stemsOf(sentence)].filter((stem) => asked.has(stem)).length
    return { sentence: sentence.trim(), shared }
  })
  return answers.sort((a, b) => b.shared - a.shared).find(({ shared }) => shared > 0)?.sentence
}
