import type { InWorkspace } from '../arguments.ts'
import type { WorkspaceRole } from '../workspaces/roles.ts'

export interface AssistantOperations {
  /** Answers the last of the messages. */
  assistantChat(
    argument: InWorkspace & {
      messages: Pick<AssistantMessage, 'role' | 'content'>[]
      context: AssistantContext
    },
  ): AssistantAnswer
}

export interface AssistantMessage {
  role: 'user' | 'assistant'
  content: string
  links?: AssistantLink[]
}

/** Where the person is, and how their workspace stands. */
export interface AssistantContext {
  screen: string
  locale: string
  workspaceName: string
  /** Missing while it is not known yet, as the others. */
  channels?: number
  failedPosts?: number
  flows?: number
  role: WorkspaceRole
}

export interface AssistantAnswer {
  answer: string
  links: AssistantLink[]
}

/** The way to a screen of the workspace. */
export interface AssistantLink {
  /** Its path below the workspace. */
  screen: string
  label: string
}
