import { parseOption, toList, toRecord } from '../../stored.ts'
import { SKIPPED_REASONS, type SkippedReason } from './contactImport.ts'

/** The index of a data row, and why it was skipped or imported without consent to e-mails. */
export type SkippedPair = [row: number, reason: SkippedReason | 'unknown']

export function parseSkippedPairs(stored: unknown): SkippedPair[] {
  const { rows, codes } = toRecord(stored)
  const reasons = toList(codes)
  return toList(rows).flatMap((row, at): SkippedPair[] =>
    Number.isInteger(row) ? [[row as number, parseOption(reasons[at], SKIPPED_REASONS) ?? 'unknown']] : [],
  )
}
