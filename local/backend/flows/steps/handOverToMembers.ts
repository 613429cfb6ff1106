/*
 * Marks the conversation as needing a member and notifies the members, telling the notice whether
 * the mark is new.
 */
import { notifyMembersOfWaiting } from '../../inbox/notices.ts'
import type { RunContext } from '../runContext.ts'

export function handOverToMembers({ services, workspace, conversationPath, conversation }: RunContext): void {
  services.records.merge(conversationPath, { needsHuman: true })
  notifyMembersOfWaiting(services, workspace, conversation.id, !conversation.needsHuman)
}
