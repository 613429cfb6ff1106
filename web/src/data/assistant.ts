import { filledTextOf, itemsOf, plainTextOf, recordOf } from '../../../shared/stored.ts'
import type { WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import { serverOperation } from '../services/serverOperation.ts'

/** The way to a screen of the workspace. */
interface AssistantLink {
  /** Its path below the workspace. */
  screen: string
  label: string
}

export interface AssistantMessage {
  role: 'user' | 'assistant'
  content: string
  links?: AssistantLink[]
}

/** Where the person is, and how their workspace stands. */
interface AssistantContext {
  screen: string
  locale: string
  workspaceName: string
  /** Missing while it is not known yet, as the others. */
  channels?: number
  failedPosts?: number
  flows?: number
  role: WorkspaceRole
}

const assistantChat = serverOperation<{
  wsId: string
  messages: Pick<AssistantMessage, 'role' | 'content'>[]
  context: AssistantContext
}>('assistantChat')

/** The answer to the last of the messages. */
export async function askAssistant(
  wsId: string,
  messages: AssistantMessage[],
  context: AssistantContext,
): Promise<AssistantMessage> {
  const said = messages.map(({ role, content }) => ({ role, content }))
  const { answer, links } = recordOf(await assistantChat({ wsId, messages: said, context }))
  return { role: 'assistant', content: plainTextOf(answer), links: itemsOf(links, linkOf) }
}

function linkOf(value: unknown): AssistantLink | undefined {
  const [screen, label] = [filledTextOf(recordOf(value).screen), filledTextOf(recordOf(value).label)]
  return screen && label ? { screen, label } : undefined
}
