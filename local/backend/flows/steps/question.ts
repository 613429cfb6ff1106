import type { QuestionAnswerType, StepOf } from '../../../../shared/flows/flow.ts'
import type { FieldValue } from '../../../../shared/inbox/conversation.ts'
import type { FieldType } from '../../../../shared/inbox/fieldDef.ts'
import { parseAnswer } from '../../../../shared/inbox/typedAnswers.ts'
import type { Reply } from '../runContext.ts'
import { askOnceMore } from './askOnceMore.ts'
import { storeField, typeOfField } from './contactField.ts'
import type { StepKind } from './stepKind.ts'

type Question = StepOf<'question'>

export const question: StepKind<Question> = {
  begin: (_, { text }) => ({ say: [{ text }], waitsFor: 'answer' }),

  answer(context, step, reply) {
    const value = noteOf(step, reply, typeOfField(context, step.key))
    if (value === null) return undefined
    storeField(context, step.key, value)
    return {}
  },

  respond: (context, step, reply) =>
    askOnceMore(context, expectedAnswer(step, typeOfField(context, step.key)), step.invalidText, reply),
}

/** The kind of answer that a contact field of each type needs. */
const EXPECTED: Partial<Record<FieldType, QuestionAnswerType>> = {
  number: 'number',
  date: 'date',
  datetime: 'date',
  boolean: 'yesno',
}

function expectedAnswer({ answer, key }: Question, type: FieldType | undefined): QuestionAnswerType {
  if (key === 'birthday') return 'birthday'
  return (answer === 'text' && type && EXPECTED[type]) || answer
}

/** Converts the reply to the value of the contact field; null if it can't be used. */
function noteOf(step: Question, { text, button }: Reply, type: FieldType | undefined): FieldValue | null {
  const value = button >= 0 ? button === 0 : parseAnswer(expectedAnswer(step, type), text)
  if (value === null) return null
  if (typeof value === 'object') return value.year ? `${value.year}-${value.md}` : value.md
  const { yesLabel = '', noLabel = '' } = step
  const isWord = typeof value === 'boolean' && type && type !== 'boolean'
  return isWord ? (value ? yesLabel : noLabel) : value
}
