/*
 * Keeps one record per conversation that says whether its contact follows the account; until one
 * is stored, the contact does not follow.
 */
import { recordPath } from '../../shared/recordPath.ts'
import type { RecordServices } from '../services.ts'

const pathOf = (conversationPath: string) => recordPath(conversationPath, 'localFollowing', 'account')

/** Whether the contact in the conversation follows the business's account. */
export const isFollowing = ({ records }: RecordServices, conversationPath: string): boolean =>
  records.get<{ follows: boolean }>(pathOf(conversationPath))?.follows ?? false

/**
 * Storing false reads the same as storing nothing.
 */
export function setFollowing({ records }: RecordServices, conversationPath: string, follows: boolean): void {
  records.set(pathOf(conversationPath), { follows })
}
