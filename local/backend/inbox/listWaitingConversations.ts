/*
 * Lists a workspace's conversations that pass `hasChat`, then keeps those for which
 * `waitsForAnswer` holds, in the order of the listing.
 */
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { waitsForAnswer } from '../../../shared/inbox/waiting.ts'
import type { Services } from '../../services.ts'
import { hasChat, listConversations } from './listConversations.ts'

export const listWaitingConversations = (services: Services, workspace: string): Conversation[] =>
  listConversations(services, workspace, hasChat).filter(waitsForAnswer)
