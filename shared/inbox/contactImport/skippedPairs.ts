import { listOf, oneOf, recordOf } from '../../stored.ts'
import { SKIPPED_REASONS, type SkippedReason } from './contactImport.ts'

/** A data row, counted from 0, and why it was skipped or came in without e-mail. */
export type SkippedPair = [row: number, reason: SkippedReason | 'unknown']

/** Reads a document that lists such rows, with their reasons in a second list beside. */
export function skippedPairsOf(stored: unknown): SkippedPair[] {
  const { rows, codes } = recordOf(stored)
  const reasons = listOf(codes)
  return listOf(rows).flatMap((row, at): SkippedPair[] =>
    Number.isInteger(row) ? [[row as number, oneOf(reasons[at], SKIPPED_REASONS) ?? 'unknown']] : [],
  )
}
