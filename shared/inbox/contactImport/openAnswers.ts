import { answerOf } from './importStatus.ts'
import { isAboutMailings, noInHeader, refuses } from './saysNo.ts'

/** What a column says when nobody has been asked what it means: as much as its header tells. */

/** Where the header leaves no doubt, the column is read like one that somebody was asked about. */
export function openTarget(header: string): 'status' | 'blocklist' | 'ignore' {
  const no = noInHeader(header)
  if (no) return no === 'surely' ? 'blocklist' : 'ignore'
  return isAboutMailings(header) ? 'status' : 'ignore'
}

/** Finds the cells that are no plain yes to e-mails, for all that is known. */
export function doubtUnder(header: string): (cell: string) => boolean {
  const target = openTarget(header)
  if (target === 'blocklist') return () => false
  if (target === 'status') return (cell) => answerOf(cell) !== 'yes'
  const mayRefuse = refuses(header) || noInHeader(header) !== undefined
  return (cell) => cell.trim() !== '' && (mayRefuse || answerOf(cell) !== 'yes')
}
