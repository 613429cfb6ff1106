import { startOf } from '../../cutText.ts'
import { parseAnswer } from '../typedAnswers.ts'
import { statusWord } from './importStatus.ts'
import { answersByLetter } from './listWords.ts'

/** Whether an import can read every yes and no of a column, or some are worded in another way: "Ja tack". */
export type ColumnAnswers = 'plain' | 'worded'

const TICK = /^[x✓✔☑]$/i
const CELL_LENGTH = 60

/** How a column says yes and no, when most of its cells that hold anything do. */
export function columnAnswers(column: readonly (string | undefined)[]): ColumnAnswers | null {
  const cells = column.flatMap((cell) => startOf(cell?.trim() ?? '', CELL_LENGTH) || [])
  if (answersByLetter(cells)) return 'plain'
  const answers = cells.flatMap((cell) => answerIn(cell) ?? [])
  const isCount = cells.some((cell) => Number(cell) > 1)
  if (isCount || answers.length <= cells.length / 2) return null
  return answers.includes('worded') ? 'worded' : 'plain'
}

const STATUSES = ['subscribed', 'unsubscribed', 'bounced', 'complained']

export function answerIn(cell: string): ColumnAnswers | null {
  if (STATUSES.includes(statusWord(cell))) return 'plain'
  return TICK.test(cell) || parseAnswer('yesno', cell) !== null ? 'worded' : null
}
