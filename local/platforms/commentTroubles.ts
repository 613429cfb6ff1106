import { FAILURE_REASONS, type FailureReason } from '../../shared/flows/commentFailure.ts'
import { pathIn } from '../../shared/recordPath.ts'
import { oneOf } from '../../shared/stored.ts'
import type { RecordServices } from '../services.ts'

/** What the platform says when somebody's comment is answered in private. Asked for, by a test or at /local/messages. */
const pathOf = (conversationPath: string) => pathIn(conversationPath, 'localDelivery', 'comments')

export const commentTroubleOf = (
  { records }: RecordServices,
  conversationPath: string,
): FailureReason | undefined => oneOf(records.get(pathOf(conversationPath))?.trouble, FAILURE_REASONS)

/** Without a trouble, answers arrive again. */
export function setCommentTrouble(
  { records }: RecordServices,
  conversationPath: string,
  trouble: FailureReason | undefined,
): void {
  records.set(pathOf(conversationPath), { trouble })
}
