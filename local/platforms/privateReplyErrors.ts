import { FAILURE_REASONS, type FailureReason } from '../../shared/flows/commentFailure.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { parseOption } from '../../shared/stored.ts'
import type { RecordServices } from '../services.ts'

/** The record with the error that a tester has chosen for private replies to this person's comments. */
const pathOf = (conversationPath: string) => recordPath(conversationPath, 'localDelivery', 'comments')

export const privateReplyErrorOf = (
  { records }: RecordServices,
  conversationPath: string,
): FailureReason | undefined => parseOption(records.get(pathOf(conversationPath))?.trouble, FAILURE_REASONS)

export function setPrivateReplyError(
  { records }: RecordServices,
  conversationPath: string,
  trouble: FailureReason | undefined,
): void {
  records.set(pathOf(conversationPath), { trouble })
}
