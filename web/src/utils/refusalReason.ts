/*
 * Digs the refusal reason out of a caught error, or gives undefined.
 */
import type { RefusalReason } from '../../../shared/refusalReason.ts'

export const refusalReasonOf = (error: unknown): RefusalReason | undefined =>
  (error as { details?: { reason?: RefusalReason } } | null)?.details?.reason
