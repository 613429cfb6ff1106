import type { QuestionAnswerType, StepOf } from '../../../../shared/flows/flow.ts'
import type { FieldValue } from '../../../../shared/inbox/conversation.ts'
import type { FieldType } from '../../../../shared/inbox/fieldDef.ts'
import { parseAnswer } from '../../../../shared/inbox/typedAnswers.ts'
import type { Reply } from '../runContext.ts'
import { askAgain } from './askAgain.ts'
import { storeField, typeOfField } from './contactField.ts'
import type { StepHandler } from './StepHandler.ts'

type Question = StepOf<'question'>

export const question: StepHandler<Question> = {
  execute: (_, { text }) => ({ messages: [{ text }], waitsFor: 'answer' }),

  handleAnswer(context, step, reply) {
    const value = parseReply(step, reply, typeOfField(context, step.key))
    if (value === null) return undefined
    storeField(context, step.key, value)
    return {}
  },

  handleUnrelatedText: (context, step, reply) =>
    askAgain(context, expectedAnswer(step, typeOfField(context, step.key)), step.invalidText, reply),
}

const ANSWER_TYPES: Partial<Record<FieldType, QuestionAnswerType>> = {
  number: 'number',
  date: 'date',
  datetime: 'date',
  boolean: 'yesno',
}

function expectedAnswer({ answer, key }: Question, type: FieldType | undefined): QuestionAnswerType {
  if (key === 'birthday') return 'birthday'
  return (answer === 'text' && type && ANSWER_TYPES[type]) || answer
}

/** Null if the reply is no answer of the expected type, such as "hello" for a date. */
function parseReply(
  step: Question,
  { text, buttonIndex }: Reply,
  type: FieldType | undefined,
): FieldValue | null {
  const value = buttonIndex >= 0 ? buttonIndex === 0 : parseAnswer(expectedAnswer(step, type), text)
  if (value === null) return null
  if (typeof value === 'object') return value.year ? `${value.year}-${value.md}` : value.md
  const { yesLabel = '', noLabel = '' } = step
  // A yes or no is stored as true or false, but in a text field, for example, as the label of the yes or no button.
  const needsLabel = typeof value === 'boolean' && type && type !== 'boolean'
  return needsLabel ? (value ? yesLabel : noLabel) : value
}
