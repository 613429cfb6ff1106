import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { listWaitingByUrgency } from '../../../shared/inbox/waiting.ts'
import type { Services } from '../../services.ts'
import { hasChat, listConversations } from './listConversations.ts'

/** The conversations that need an answer, the most urgent first. */
export const listWaitingConversations = (services: Services, workspace: string): Conversation[] =>
  listWaitingByUrgency(listConversations(services, workspace, hasChat), services.clock.now())
