import type { InWorkspace } from '../arguments.ts'
import type { WorkspaceRole } from '../workspaces/roles.ts'

export interface AssistantOperations {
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

export interface AssistantContext {
  screen: string
  locale: string
  workspaceName: string
  /** The next three counts are missing until the client has loaded them. */
  channels?: number
  failedPosts?: number
  flows?: number
  role: WorkspaceRole
}

export interface AssistantAnswer {
  answer: string
  links: AssistantLink[]
}

export interface AssistantLink {
  /** The path after `/w/<workspace>/`. */
  screen: string
  label: string
}
