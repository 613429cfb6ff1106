import { FAILURE_REASONS, type FailureReason } from '../../shared/flows/commentFailure.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { parseOption } from '../../shared/stored.ts'
import type { RecordServices } from '../services.ts'

/** Stores which error the platform gives to private replies to comments. Tests and /local/messages choose one. */
const pathOf = (conversationPath: string) => recordPath(conversationPath, 'localDelivery', 'comments')

export const commentTroubleOf = (
  { records }: RecordServices,
  conversationPath: string,
): FailureReason | undefined => parseOption(records.get(pathOf(conversationPath))?.trouble, FAILURE_REASONS)

/** Private replies arrive again if `trouble` is undefined. */
export function setCommentTrouble(
  { records }: RecordServices,
  conversationPath: string,
  trouble: FailureReason | undefined,
): void {
  records.set(pathOf(conversationPath), { trouble })
}
