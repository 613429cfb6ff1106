/*
 * Sums up what needs attention by asking three other abilities and joining their answers.
 */
import type { Ability } from '../task.ts'
import { calendar } from './calendar.ts'
import { stuck } from './stuck.ts'
import { waiting } from './waiting.ts'

export const today: Ability = {
  onlyAnswers: true,
  phrases: {
    en: [
      'what should do today',
      'what needs doing today',
      'what first today',
      'missed anything',
      'anything need*',
    ],
    sv: [
      'vad ska göra idag',
      'vad ska göra i dag',
      'vad behöver göras idag',
      'vad behöver göras i dag',
      'missat något',
      'missat nåt',
      'något behöver',
      'nåt behöver',
    ],
  },
  // The order of the array is the order of the answer: planned posts, the inbox, then failures. An
  // ability may return no cards, hence the empty default.
  answer(task) {
    const parts = [calendar, waiting, stuck].map((ability) => ability.answer(task, ''))
    return {
      text: parts.map(({ text }) => text).join('\n\n'),
      cards: parts.flatMap(({ cards = [] }) => cards),
    }
  },
}
