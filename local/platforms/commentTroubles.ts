import { FAILURE_REASONS, type FailureReason } from '../../shared/flows/commentFailure.ts'
import { pathIn } from '../../shared/recordPath.ts'
import { oneOf } from '../../shared/stored.ts'
import type { RecordServices } from '../services.ts'

/** Stores which error the platform gives to private replies to comments. Tests and /local/messages choose one. */
const pathOf = (conversationPath: string) => pathIn(conversationPath, 'localDelivery', 'comments')

export const commentTroubleOf = (
  { records }: RecordServices,
  conversationPath: string,
): FailureReason | undefined => oneOf(records.get(pathOf(conversationPath))?.trouble, FAILURE_REASONS)

/** Private replies arrive again if `trouble` is undefined. */
export function setCommentTrouble(
  { records }: RecordServices,
  conversationPath: string,
  trouble: FailureReason | undefined,
): void {
  records.set(pathOf(conversationPath), { trouble })
}
