import { statusWord } from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import { answersByLetter } from '../../../../../../shared/inbox/contactImport/listWords.ts'
import { parseAnswer } from '../../../../../../shared/inbox/typedAnswers.ts'
import { cellText } from './cellText.ts'

/** Whether an import can read every yes and no of a column, or some are worded in another way: "Nej tack". */
export type ColumnAnswers = 'plain' | 'worded'

const TICK = /^[x✓✔☑]$/i

/** How a column says yes and no, when most of its cells that hold anything do. */
export function columnAnswers(samples: readonly (readonly string[])[], column: number): ColumnAnswers | null {
  const cells = samples.flatMap((row) => cellText(row[column]) || [])
  if (answersByLetter(cells)) return 'plain'
  const answers = cells.flatMap((cell) => answerIn(cell) ?? [])
  const isCount = cells.some((cell) => Number(cell) > 1)
  if (isCount || answers.length <= cells.length / 2) return null
  return answers.includes('worded') ? 'worded' : 'plain'
}

function answerIn(cell: string): ColumnAnswers | null {
  if (['subscribed', 'unsubscribed'].includes(statusWord(cell))) return 'plain'
  return TICK.test(cell) || parseAnswer('yesno', cell) !== null ? 'worded' : null
}
