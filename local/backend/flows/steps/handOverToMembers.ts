import { notifyMembersOfWaiting } from '../../inbox/notices.ts'
import type { RunContext } from '../runContext.ts'

/** Asks the members to answer the contact, because the auto-reply can't. */
export function handOverToMembers({ services, workspace, conversationPath, conversation }: RunContext): void {
  services.records.merge(conversationPath, { needsHuman: true })
  notifyMembersOfWaiting(services, workspace, conversation.id)
}
