import type { RefusalReason } from '../../../shared/refusalReason.ts'

/** Only refusals that the client treats in a special way have a reason. */
export const refusalReasonOf = (error: unknown): RefusalReason | undefined =>
  (error as { details?: { reason?: RefusalReason } } | null)?.details?.reason
