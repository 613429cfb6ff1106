import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { mostUrgentFirst } from '../../../shared/inbox/waiting.ts'
import type { Services } from '../../services.ts'
import { canWrite, conversationsIn } from './conversationsIn.ts'

/** The conversations that need an answer, the most urgent first. */
export const waitingIn = (services: Services, workspace: string): Conversation[] =>
  mostUrgentFirst(conversationsIn(services, workspace, canWrite), services.clock.now())
