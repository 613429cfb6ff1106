import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { listWaitingByUrgency } from '../../../shared/inbox/waiting.ts'
import type { Services } from '../../services.ts'
import { hasChat, listConversations } from './listConversations.ts'

export const listWaitingConversations = (services: Services, workspace: string): Conversation[] =>
  listWaitingByUrgency(listConversations(services, workspace, hasChat), services.clock.now())
