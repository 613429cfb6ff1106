import type { RefusalReason } from '../../../shared/refusalReason.ts'

/** Why the backend has refused an operation, if the client treats that reason in a special way. */
export const refusalReasonOf = (error: unknown): RefusalReason | undefined =>
  (error as { details?: { reason?: RefusalReason } } | null)?.details?.reason
